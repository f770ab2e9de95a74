using System.Globalization;

namespace Foothold.Client;

/// <summary>The battle's clock. Pausing the game doesn't stop it.</summary>
public sealed partial class UI_VillageMenu
{
    const int LastSeconds = 10;

    public SceneObject timerLabel = null!;
    public Label timerLabelText = null!;
    public Routine? timerCoroutine;
    public float remainTime;
    internal BattleHud? fight;
    double timerStart;

    /// <summary>The second for which the last beat was played; 0 before the last few seconds.</summary>
    int lastBeat;

    /// <summary>Seconds left on the battle's clock.</summary>
    public double TimeLeft => remainTime - (UserData.ServerTime() - timerStart);

    /// <summary>
    /// Whether the battle goes on even while the window is minimised, because the server's clock doesn't stop.
    /// </summary>
    internal bool IsTimeRunning => timerCoroutine is { IsDone: false } && !qz_tutorialmanager.isTutorialRunning;

    public void StartTimer(float seconds)
    {
        timerLabel.Active = true;
        remainTime = seconds;
        timerStart = UserData.ServerTime();
        StopTimer();
        timerCoroutine = FieldRoutines.Now.Run(CountDown());
    }

    public void StopTimer()
    {
        timerCoroutine?.Stop();
        EndAlarm();
    }

    IEnumerator<Wait> CountDown()
    {
        timerLabelText.Text = Sec2Min((int)remainTime);
        yield return Wait.Seconds(2);
        timerStart = UserData.ServerTime();
        while (true)
        {
            yield return Wait.Seconds(0.5);
            // The clock is paused while the tutorial is talking
            var isPaused = qz_tutorialmanager.isTutorialRunning;
            if (isPaused)
                timerStart = UserData.ServerTime();
            // Time passes between these lines, too, so that it would show 3:59 or 4:00 at random
            var left = isPaused ? remainTime : TimeLeft;
            timerLabelText.Text = left > 0 ? Sec2Min((int)left) : "00";
            MarkLastSeconds((int)Math.Ceiling(left));
            if (left > 0 || qz_tutorialmanager.playIntro || qz_tutorialmanager.isTutorialRunning)
                continue;
            BattleState.Now.battleGameOver = true;
            BattleState.Now.timeEnd = true;
            ShowResultPopup();
            yield break;
        }
    }

    /// <summary>Marks the last few seconds with a red clock, a pulsing red glow, and a beat for each second.</summary>
    void MarkLastSeconds(int left)
    {
        if (left > LastSeconds || left == lastBeat || fight is null)
            return;
        if (lastBeat == 0 && left > 0)
            StartAlarm(fight);
        lastBeat = left;
        SoundMng.Play(left > 0 ? "clock.last" : "clock.end");
    }

    void StartAlarm(BattleHud fight)
    {
        timerLabelText.Style = timerLabelText.Style.In(Theme.BadOnDark);
        fight.Alarm.Active = true;
        World.Tweens.Alpha(fight.Alarm.GetOrAdd<Layer>()).Stop().From(.25f, .5).Repeat(Loop.YoYo);
    }

    void EndAlarm()
    {
        lastBeat = 0;
        timerLabelText.Style = timerLabelText.Style.In(Theme.White);
        if (fight is not null)
            fight.Alarm.Active = false;
    }

    /// <summary>The time on a battle's clock: in its last minute only the seconds.</summary>
    public static string Sec2Min(int seconds) =>
        seconds < 60 ? seconds.ToString("D2", CultureInfo.InvariantCulture) : MinutesAndSeconds(seconds);

    internal static string MinutesAndSeconds(int seconds) =>
        string.Create(CultureInfo.InvariantCulture, $"{seconds / 60}:{seconds % 60:D2}");
}

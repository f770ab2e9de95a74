namespace Foothold.Client;

/// <summary>The words of the agents, on their postcards and in their reports.</summary>
public sealed partial class PopupIntelActive
{
    /// <summary>A sentence of an agent.</summary>
    /// <param name="spyKey">The agent's grade: one of <see cref="SpyRow.Grades"/>.</param>
    /// <param name="status">"SENT_FIX" right after the departure, then "SENT", and "REWARD" on the return.</param>
    public sealed record SpyDialogue(string spyKey, string status, string langKey);

    public static readonly SpyDialogue[] spyDialogueList =
    [
        .. from grade in SpyRow.Grades
        from line in Enumerable.Range(1, 4)
        select new SpyDialogue(grade, line == 1 ? "SENT_FIX" : "SENT", $"spy{grade}_esp_0{line}"),
        .. from grade in SpyRow.Grades
        from line in Enumerable.Range(1, 2)
        select new SpyDialogue(grade, "REWARD", $"spy{grade}_reward_0{line}"),
    ];

    Label dialogueText = null!;

    /// <summary>Lets the agent say something that fits the departure, the mission or the return.</summary>
    void RefreshDialogue(bool isRewarded)
    {
        var status =
            isRewarded ? "REWARD"
            : fixedDialogueSent ? "SENT"
            : "SENT_FIX";
        fixedDialogueSent |= !isRewarded;
        var lines = GetDialogue(status);
        dialogueText.Text = lines.Length > 0 ? Lang.Get(lines[World.CosmeticDice.Between(0, lines.Length)].langKey) : "";
    }

    /// <summary>Everything that the agent might say at this moment.</summary>
    SpyDialogue[] GetDialogue(string status) =>
        Array.FindAll(spyDialogueList, line => line.spyKey == thisIntel!.AgentGrade && line.status == status);
}

namespace Foothold.Client;

/// <summary>One goal: its badge, its progress, and what the next grade pays.</summary>
public sealed class qz_achievementChild : Component
{
    const float StarSize = 42;
    const float StarGap = 3;

    public string mainKey = "";
    public AchievementUnit au = null!;
    public bool isRewardReceivable;
    Button? collect;

    /// <summary>The completed grades and the progress that are shown.</summary>
    (int Rank, int Progress) shown;

    /// <returns>Whether there is something to collect.</returns>
    internal bool SetData(string key)
    {
        mainKey = key;
        au = qz_challengemanager.instance!.GetUnitByKey(key);
        return Refresh(false);
    }

    /// <summary>Redraws the goal if its numbers have changed. Otherwise a star that is just dropping into place would be replaced.</summary>
    internal void Update()
    {
        if (Counted != shown)
            Refresh(false);
    }

    (int Rank, int Progress) Counted
    {
        get
        {
            var user = UserData.instance!;
            return (user.GetAchievementRewardByKey(mainKey).Int, user.GetAchievementHistoryByKey(mainKey).Int);
        }
    }

    /// <param name="effect">Whether a grade has just been completed, so that its star drops into place.</param>
    public bool Refresh(bool effect)
    {
        TFUtil.DestroyChildren(Object);
        var (rank, progress) = shown = Counted;
        var grade = au.GetSubUnitByRank(Math.Min(AchievementUnit.HighestGrade, rank + 1));
        isRewardReceivable = rank < AchievementUnit.HighestGrade && progress >= grade.count;
        if (isRewardReceivable)
            this.Surface(Recipes.Burst(), "Light").AnchorAt(.5f, 1, 540, 540, 0, 90);
        var view = this.Surface(Recipes.Scene(qz_imagepreloader.GetSprite(grade.icon), zoom: 1.08f), "Picture").AtTop(12, 312, 12, 12);
        view.IsUpright = true;
        var stars = view.Surface(Recipes.Tag(), "Grades")
            .AtBottom(9, 60, 24, 24)
            .Stars(rank, AchievementUnit.HighestGrade, StarSize, StarGap)
            .AnchorAt(.5f, .5f, AchievementUnit.HighestGrade * (StarSize + StarGap) - StarGap, StarSize);
        if (effect)
        {
            World.Tweens.Scale(stars.Object).From(new(1.5f), 0.3, Ease.OutBack).InRealTime();
            Sparkle(stars, rank);
        }
        this.Text(Lang.Get(grade.titleKey), Theme.OnPaper(Theme.Heading, Weight.Heavy), Align.Center, Wrap.Twice).AtTop(333, 51, 12, 12);
        this.Text(Lang.Get(grade.descKey, TFUtil.NumberFormat(grade.count)), Theme.Quiet(Theme.Body), Align.Center, Wrap.Words)
            .AtTop(387, 69, 15, 15);
        var bar = this.Progress((float)progress / grade.count, isRewardReceivable ? Theme.FillGood : Theme.FillXp).AtTop(465, 48, 9, 9);
        bar.Text(TFUtil.OutOf(progress, grade.count), Theme.OnField(Theme.Body), Align.Center).Fill(12, 0, 12, 0);
        ShowRewards(rank, grade, progress);
        return isRewardReceivable;
    }

    /// <summary>Lets sparks fly from the star that was just won.</summary>
    static void Sparkle(Stars stars, int rank)
    {
        var star = stars.Group("New").AnchorAt(0, .5f, StarSize, StarSize, (rank - 1) * (StarSize + StarGap)).Object;
        var sparks = star.Add<Particles>(one =>
        {
            one.Clip = stars.World.Sprites.Clip("sparkle-gold");
            one.Burst = 14;
            one.Life = new(0.5f, 0.9f);
            one.Speed = new(0.6f, 1.6f);
            one.Size = new(0.6f, 1);
            // Towards the player, so that the sparks spread in all directions on the screen
            one.Direction = Vector3.UnitZ;
            one.Spread = 89;
            // The row of stars is still moving, and the sparks have to move with it
            one.Follows = true;
        });
        star.Add<Showcase>(showcase =>
        {
            showcase.UnitSize = 75;
            showcase.StopsTouches = false;
        });
        star.Add<qz_particleRuntimeModifier>(pace => pace.particleList.Add(sparks));
        star.DestroyAfter(2);
    }

    void ShowRewards(int rank, AchievementSubUnit grade, int progress)
    {
        if (rank == AchievementUnit.HighestGrade)
        {
            this.Picture("check", 96).AnchorAt(.5f, 0, 96, 96, 0, 24);
            return;
        }
        var rewards = this.Row(12, name: "Pays").AtTop(537, 105, 18, 18);
        foreach (var goods in SpecAchievement.Rewards(grade.rwdGIgrd).Concat(SpecAchievement.Rewards(grade.rwdexpgrd)))
        {
            var item = new PopupIntelActive.SpyRewardItem(goods);
            var well = rewards.Well(name: goods.Code).Growing().Height(102);
            well.Picture(item, 54).AnchorAt(.5f, 1, 54, 54, 0, -6);
            well.Text(TFUtil.NumberFormat(goods.Count), Theme.OnPaper(Theme.Strong, Weight.Heavy), Align.Center).AtBottom(3, 39);
        }
        collect = null;
        if (isRewardReceivable)
        {
            collect = this.Button(Lang.Get("ui_btn_collect"), Theme.Green, ReceiveReward, size: Theme.Heading)
                .AtBottom(18, 111, 18, 18)
                .Taught("ACHIEVEMENT_ITEM");
            collect.CountsQuickClicks = true;
        }
        else
            this.Text(
                    Lang.Get("ui_goals_left", TFUtil.NumberFormat(grade.count - progress)),
                    Theme.Quiet(Theme.Strong),
                    Align.Center,
                    Wrap.Twice
                )
                .AtBottom(18, 111, 18, 18);
    }

    public void ReceiveReward()
    {
        if (collect is not { IsBusy: false } button)
            return;
        var grade = UserData.instance!.GetAchievementRewardByKey(mainKey).Int + 1;
        var rewards = SpecAchievement.Rewards(au.GetSubUnitByRank(grade).rwdGIgrd);
        button.BeginBusy(staysPressed: true);
        WWWHelper.Post2GameServer(
            "/Achieve/Reward",
            new() { ["id"] = mainKey, Grade = grade },
            _ =>
            {
                CheckAndSubmitToGoogleplay(mainKey, grade);
                SoundMng.Play("jingle-achievement");
                SoundMng.Play("gem");
                if (IsDestroyed)
                    return;
                CollectedGoods.Show(button.Object, rewards);
                Refresh(true);
                qz_achievementPopup.instance.OrNull()?.RewardCollected();
            },
            _ =>
            {
                if (!button.IsDestroyed)
                    button.EndBusy();
            }
        );
    }

    /// <summary>Reports a completed grade to platforms that have achievements of their own.</summary>
    static void CheckAndSubmitToGoogleplay(string key, int grade) =>
        qz_socialhandler.Instance?.SendAchievement($"{key}_{grade}", 100, null);
}

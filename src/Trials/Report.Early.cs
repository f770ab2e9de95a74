namespace Foothold.Trials;

public sealed partial class Report
{
    /// <summary>
    /// Tests whether one kind of unit makes all others superfluous. Ordinary players win every stage anyway, so only armies that
    /// come too early show the difference.
    /// </summary>
    void WriteEarly(string[] only)
    {
        var stages = new Campaign(
            balance,
            battles,
            Simulate([("U", 1)], MaxDays, player => player.Centre == BalanceModel.MaxLevel)
        ).FightEarly(only);
        Write(
            $"""
            TOO EARLY: the stars of players whose command centre is three levels below that of the base, with different armies. They land
            at one end, in the middle and at the other end of each beach, and give orders; paratroopers come down behind the guns
              stage                    {string.Join("   ", Campaign.EarlyArmies)}
            """
        );
        foreach (var one in stages)
        {
            var stars = Campaign.EarlyArmies.Select(army =>
                string.Concat(one.Fought[army].Select(battle => battle.Stars)).PadRight(army.Length)
            );
            Write($"  {one.Name, -24} {string.Join("   ", stars)}");
        }
        Write($"");
        foreach (var kind in Campaign.EarlyArmies.Skip(1))
            Judge(
                $"an army of nothing but {kind} wins no stage where a mixed one dies",
                stages,
                stage => stage.IsOnlyFor(kind),
                stage => stage.Name
            );
    }
}

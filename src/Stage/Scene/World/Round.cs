namespace Foothold.Stage;

/// <summary>All live components that want one moment, in the order in which they came to life.</summary>
sealed class Round(World world, Moments moment)
{
    readonly List<Component> members = [];

    public void Add(Component component)
    {
        if ((component.Listed & moment) != 0)
            return;
        component.Listed |= moment;
        members.Add(component);
    }

    /// <summary>Who joins during the round is called from the next one on; who has left is struck off on the way.</summary>
    public void Call()
    {
        int kept = 0;
        int count = members.Count;
        int at = 0;
        for (; at < count; at++)
        {
            var member = members[at];
            if (!member.IsLive)
            {
                member.Listed &= ~moment;
                continue;
            }
            members[kept++] = member;
            if (member.WasStarted)
                world.Call(member, moment);
        }
        if (kept == at)
            return;
        for (; at < members.Count; at++)
            members[kept++] = members[at];
        members.RemoveRange(kept, members.Count - kept);
    }
}

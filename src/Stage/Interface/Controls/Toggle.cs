namespace Foothold.Stage;

/// <summary>A switch. In a group, only one is on at a time.</summary>
public class Toggle : Button
{
    public event Action<bool>? Changed;

    public ToggleGroup? Group
    {
        get;
        set
        {
            field?.Remove(this);
            field = value;
            field?.Add(this);
        }
    }

    public bool IsOn
    {
        get;
        set
        {
            // The active one in a group only switches off when another is switched on
            if (field == value || !value && Group?.On == this)
                return;
            field = value;
            if (value)
                Group?.Choose(this);
            OnChanged();
            Changed?.Invoke(value);
        }
    }

    /// <summary>Always true: even without a handler, a toggle changes its state, which may be read later.</summary>
    public override bool HasHandler => true;

    protected virtual void OnChanged() { }

    protected override void OnTapped()
    {
        IsOn = !IsOn;
        base.OnTapped();
    }

    protected override void OnDestroyed() => Group?.Remove(this);
}

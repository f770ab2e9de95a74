using EquipSortType = Foothold.Client.UI_PopupEquipListView.EquipSortType;

namespace Foothold.Client;

/// <summary>Anything with three equipment slots: all soldiers of a kind, or one building.</summary>
abstract class Wearer
{
    /// <summary>
    /// The number that a piece worn here refers to. Units and buildings are numbered separately: only compare it with pieces
    /// of the same kind.
    /// </summary>
    public abstract int Id { get; }

    /// <summary>The number of the wearer's table row. Some pieces only fit certain rows.</summary>
    public abstract int Row { get; }

    /// <summary>"Man", "AC", "Tank" or "Bld", in any letter case.</summary>
    public abstract string Kind { get; }

    /// <summary>The wearer's record in the player's data, including its equipment.</summary>
    protected abstract Json? Record { get; }

    /// <summary>The field name of each slot, without its number.</summary>
    protected abstract string Slot { get; }

    /// <summary>The sort order last used for the wearer's list, remembered for the session.</summary>
    public abstract EquipSortType Order { get; set; }

    // The message for the player when there is no record, and when a piece is made for another kind. Empty for buildings
    public virtual string NoRecord => "";
    public virtual string OtherKind => "";

    public bool Exists => Record is not null;

    /// <summary>The number of the piece in a slot, or 0.</summary>
    public int At(int slot) => Math.Max(0, Record?[$"{Slot}{slot}"].Int ?? 0);

    public Json? ItemAt(int slot) => At(slot) > 0 ? UserData.GetUserEquipParts(At(slot)) : null;

    /// <summary>Whether there is any equipment that fits, or some is worn anyway.</summary>
    public bool NeedsSlots =>
        Array.Exists(SpecEquipParts.GetSpec(), piece => EquipmentRules.Check(piece, Kind, Row, []) == EquipmentRules.Verdict.Fits)
        || Enumerable.Range(0, EquipmentRules.Slots).Any(slot => At(slot) > 0);

    /// <summary>Whether the piece in this slot is gone for good once another one takes its place.</summary>
    public virtual bool Loses(int slot) => false;

    /// <summary>The question to the player before a piece is equipped.</summary>
    public virtual string Question(Json item, int slot) => Lang.Get("ui_ask_equip_parts", EquipmentTexts.NameOf(item), $"{item.Level}");

    // Both send the order, merge the answer into the player's record, and then call back
    public abstract void Equip(int item, int slot, Action done);
    public abstract void Unequip(int item, Action done);

    /// <summary>Recalculates what the pieces add, after one of them was upgraded.</summary>
    public abstract void RecalculateBonuses();
}

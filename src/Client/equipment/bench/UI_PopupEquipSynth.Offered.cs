namespace Foothold.Client;

public sealed partial class UI_PopupEquipSynth
{
    /// <summary>Returns the unused pieces of a kind that a merge would take; none if the kind can't be merged.</summary>
    public static List<Json> GetSynthableItemList(int spec_id, SpecEquipParts.Info? specEquip)
    {
        specEquip ??= SpecEquipParts.GetSpecWithId(spec_id);
        return specEquip.synthable == 1 ? GetSynthableItemList(specEquip) : [];
    }

    /// <summary>
    /// Calculates the price of a merge, and the missing gold; negative if some is left over. The price is -1 below the highest level.
    /// </summary>
    public static void CalcSynthCost(int spec_id, int lv, SpecEquipParts.Info? specEquip, out int costGold, out int insufficientGold)
    {
        specEquip ??= SpecEquipParts.GetSpecWithId(spec_id);
        var hasPrice = lv >= specEquip.maxlv;
        costGold = hasPrice ? specEquip.synth_gold : -1;
        insufficientGold = hasPrice ? costGold - (int)Res.resource[0] : 0;
    }
}

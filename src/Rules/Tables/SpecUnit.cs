namespace Foothold.Rules;

public abstract class SpecUnit
{
    public enum TechType { NULL = -1, Academy, Factory, Harbor }

    public class PartClass
    {
        public int id, num;
    }

    public class Info
    {
        public int id, lstOrder, isCash, tech_group, parent_id, maxLevel, trainTime, unitSize, parachute;
        public string? attribute, icon, nation, uniqueId, prefabId, name, colType, spd_tag, desc;
        /// <summary>Its pictures; "*" stands for the letter of the nation.</summary>
        public string art = "";
        public bool showList = true;
        public TechType techType;
        /// <summary>By step: the four parts that it can need.</summary>
        public Dictionary<int, PartClass[]> partsId = [];
        /// <summary>By slot of needPartsId: how many each step needs.</summary>
        public Dictionary<int, int[]> partsNumbers;
        public int[] needPartsId, hp, trainCost, researchCost, researchTime, techBuildingLv, xp;
        public int[]? trainbd_id;

        public Info(Json row)
        {
            (id, lstOrder, isCash, attribute) = (row["id"].Int, row["lstOrder"].Int, row["IsCash"].Int, row.TextOrNone("attribute"));
            (tech_group, parent_id, icon, nation) = (row["tech_group"].Int, row["parent_id"].Int, row.TextOrNone("Icon"), row.TextOrNone("nation"));
            for (var step = 0; step < row["p_id1"].Count; step++)
                partsId[step] = [.. Enumerable.Range(1, 4).Select(slot => new PartClass { id = row[$"p_id{slot}"][step].Int, num = row[$"p_cnt{slot}"][step].Int })];
            (uniqueId, maxLevel, techType) = (row.TextOrNone("uniqueId"), row["maxLevel"].Int, row.Name<TechType>("techType"));
            (prefabId, name, trainTime, unitSize) = (row.TextOrNone("prefabId"), row.TextOrNone("name"), row["trainTime"].Int, row["unitSize"].Int);
            (colType, spd_tag, parachute) = (row.TextOrNone("colType"), row.TextOrNone("spd_tag"), row["parachute"].Int);
            if (row.Has("trainbd_id")) trainbd_id = TableReader.Split(row["trainbd_id"].Text);
            int[] Levels(string key) => row.Ints(key, maxLevel);
            (hp, trainCost, researchCost) = (Levels("hp"), Levels("trainCost"), Levels("researchCost"));
            (researchTime, techBuildingLv, xp) = (Levels("researchTime"), Levels("techBuildingLv"), Levels("xp"));
            needPartsId = TableReader.Split(row["partsId"].Text);
            partsNumbers = row.PartCounts(needPartsId.Length, maxLevel);
            (desc, art) = (row.TextOrNone("desc"), row["art"].Text);
        }

        /// <summary>Whether a school of this kind and level makes it known to a nation.</summary>
        public bool ComesWith(SpecBuilding.exType school, int level, string toNation) =>
            school == (techType == TechType.Academy ? SpecBuilding.exType.ACA : SpecBuilding.exType.FAC) && isCash != 1 && TableReader.Fits(nation, toNation) && SpecBuilding.Info.At(techBuildingLv, 0) <= level;
    }
}

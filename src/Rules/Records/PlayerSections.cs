using System.Diagnostics.CodeAnalysis;

namespace Foothold.Rules;

/// <summary>Names for the sections of a player's data, which answers to requests contain as well.</summary>
public static class PlayerSections
{
    // NotNull: like an indexer, a field can only be read if there is a record
    extension([NotNull] Json data)
    {
        /// <summary>The player's own record: name, level, resources and medals.</summary>
        public Json User
        {
            get => data["user"];
            set => data["user"] = value;
        }

        /// <summary>The buildings of a base.</summary>
        public Json Buildings
        {
            get => data["building"];
            set => data["building"] = value;
        }

        /// <summary>The trees and rocks of a base.</summary>
        public Json Obstacles
        {
            get => data["user_vill_obj"];
            set => data["user_vill_obj"] = value;
        }

        /// <summary>The squads of the army. For the third one, "id3" is the type of its units, and "n3" their number.</summary>
        public Json Army
        {
            get => data["unit_deck"];
            set => data["unit_deck"] = value;
        }

        /// <summary>The types of units that the player knows, with their levels.</summary>
        public Json Units
        {
            get => data["tech_unit"];
            set => data["tech_unit"] = value;
        }

        /// <summary>The player's ships, as the server keeps and sends them. The game keeps its own in "ship".</summary>
        public Json Ships
        {
            get => data["ship_v2"];
            set => data["ship_v2"] = value;
        }

        /// <summary>The levels of the ships' skills, from "s0". Skills that the player doesn't know are missing.</summary>
        public Json SkillLevels
        {
            get => data["ship_v2_skill"];
            set => data["ship_v2_skill"] = value;
        }

        /// <summary>The type of the ship in each berth of the naval base, from "slot0" to "slot3"; -1 if it is free.</summary>
        public Json Berths
        {
            get => data["ship_arrange"];
            set => data["ship_arrange"] = value;
        }

        /// <summary>The parts that upgrade units.</summary>
        public Json Parts
        {
            get => data["parts"];
            set => data["parts"] = value;
        }

        /// <summary>The materials from which parts are made, from "m0".</summary>
        public Json Materials
        {
            get => data["material"];
            set => data["material"] = value;
        }

        /// <summary>The parts that upgrade equipment, from "id0".</summary>
        public Json UpgradeParts
        {
            get => data["user_upgrade_parts"];
            set => data["user_upgrade_parts"] = value;
        }

        /// <summary>The number of the player's builders.</summary>
        public int Builders
        {
            get => data["engineer"]["open_cnt"].Int;
            set => data["engineer"]["open_cnt"] = value;
        }

        /// <summary>All pieces of equipment that the player owns.</summary>
        public Json Equipment
        {
            get => data["user_equip_parts"];
            set => data["user_equip_parts"] = value;
        }

        /// <summary>The pieces of equipment that a request has changed.</summary>
        public Json ChangedEquipment
        {
            get => data["upd_user_equip_parts"];
            set => data["upd_user_equip_parts"] = value;
        }

        /// <summary>The goods that the next voyage brings.</summary>
        public Json Cargo
        {
            get => data["user_reward_transport"];
            set => data["user_reward_transport"] = value;
        }

        /// <summary>The stages of the campaign that the player has reached.</summary>
        public Json Campaign
        {
            get => data["user_pve_progress"];
            set => data["user_pve_progress"] = value;
        }

        /// <summary>How often the player has done what each goal counts, such as "a10401".</summary>
        public Json GoalProgress
        {
            get => data["achieve_his"];
            set => data["achieve_his"] = value;
        }

        /// <summary>The highest grade of each goal for which the player has collected the reward, such as "r10401".</summary>
        public Json GoalRewards
        {
            get => data["achieve_rwd"];
            set => data["achieve_rwd"] = value;
        }

        /// <summary>The reports about recent raids.</summary>
        public Json Reports
        {
            get => data["reports"];
            set => data["reports"] = value;
        }

        /// <summary>The letters and presents in the player's mailbox.</summary>
        public Json Letters
        {
            get => data["gift_list"];
            set => data["gift_list"] = value;
        }

        /// <summary>The server time in milliseconds at which the player's shield ends.</summary>
        public double ShieldEnd
        {
            get => data["user_shield_time"].Double;
            set => data["user_shield_time"] = value;
        }

        /// <summary>The player's results in the current season.</summary>
        public Json Season
        {
            get => data["user_pvp_record_season"];
            set => data["user_pvp_record_season"] = value;
        }

        /// <summary>The player's clan.</summary>
        public Json Clan
        {
            get => data["clan"];
            set => data["clan"] = value;
        }

        /// <summary>The base that the player is visiting or attacking, with its owner.</summary>
        public Json Opponent
        {
            get => data["opposite_info"];
            set => data["opposite_info"] = value;
        }

        /// <summary>The gems found while clearing a tree or a rock.</summary>
        public int GemsFound
        {
            get => data["collect_reward"]["delta"]["cash"].Int;
            set => data["collect_reward"]["delta"]["cash"] = value;
        }

        /// <summary>How a request ended: a value of <see cref="Foothold.Rules.ResultCode"/>.</summary>
        public int ResultCode
        {
            get => data["result_code"].Int;
            set => data["result_code"] = value;
        }

        /// <summary>What the intelligence office knows about foreign units and ships.</summary>
        public Json SpyFiles
        {
            get => data["tech_unit_spy"];
            set => data["tech_unit_spy"] = value;
        }
    }
}

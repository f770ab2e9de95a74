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
        public Json Deck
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

/*
 * Reads skill definitions from table lines and moves single rows in and out of serialized values.
 * A row is filled either by Set, from text fields, or by Deserialize, which chooses the dictionary
 * or the list reader by the kind of value. Serialize writes the list form only, so a row that came
 * from a dictionary goes out as a list.
 */
namespace Velmora.TableData;

using Tagvex.Types;
using Velmora.Model.Elemental;
using Velmora.Model.Skill;
using Velmora.Model.State;
using static Velmora.TableData.TableExtensions;

public class SkillSheet() : Sheet<int, SkillSheet.Row>(nameof(SkillSheet))
{
    public class Row : SheetRow<int>, IState
    {
        public override int Key => Id;

        public int Id { get; private set; }

        public ElementalType ElementalType { get; private set; }

        public SkillType SkillType { get; private set; }

        public SkillCategory SkillCategory { get; private set; }

        public SkillTargetType SkillTargetType { get; private set; }

        public int HitCount { get; private set; }

        public int Cooldown { get; private set; }

        public bool Combo { get; private set; }

        public static Row Deserialize(IValue value) => value switch
        {
            Dictionary dictionary => DeserializeFromDictionary(dictionary),
            List list => DeserializeFromList(list),
            _ => throw new ArgumentException($"Unsupported serialization format: {value.GetType().Name}"),
        };

        /// <summary>
        /// Reads fields by name, so their order is free here, unlike in the list form.
        /// </summary>
        public static Row DeserializeFromDictionary(Dictionary serialized) => new()
        {
            Id = (Integer)serialized["id"],
            ElementalType = serialized["elemental_type"].ToEnum<ElementalType>(),
            SkillType = serialized["skill_type"].ToEnum<SkillType>(),
            SkillCategory = serialized["skill_category"].ToEnum<SkillCategory>(),
            SkillTargetType = serialized["skill_target_type"].ToEnum<SkillTargetType>(),
            HitCount = (Integer)serialized["hit_count"],
            Cooldown = (Integer)serialized["cooldown"],
            Combo = serialized.GetBoolean("combo"),
        };

        /// <summary>
        /// Positions must match the order of the Add calls in Serialize: id first, combo eighth. A
        /// list with fewer than eight entries fails at the missing index.
        /// </summary>
        public static Row DeserializeFromList(List serialized) => new()
        {
            Id = (Integer)serialized[0],
            ElementalType = (ElementalType)(int)(Integer)serialized[1],
            SkillType = (SkillType)(int)(Integer)serialized[2],
            SkillCategory = (SkillCategory)(int)(Integer)serialized[3],
            SkillTargetType = (SkillTargetType)(int)(Integer)serialized[4],
            HitCount = (Integer)serialized[5],
            Cooldown = (Integer)serialized[6],
            Combo = serialized[7].ToBoolean(),
        };

        public override void Set(IReadOnlyList<string> fields)
        {
            Id = ParseInt(fields[0]);
            // Enum.Parse heeds upper and lower case and throws on an unknown name, so a misspelt
            // cell stops the load instead of giving a default.
            ElementalType = Enum.Parse<ElementalType>(fields[1]);
            SkillType = Enum.Parse<SkillType>(fields[2]);
            SkillCategory = Enum.Parse<SkillCategory>(fields[3]);
            SkillTargetType = Enum.Parse<SkillTargetType>(fields[4]);
            HitCount = ParseInt(fields[5]);
            Cooldown = ParseInt(fields[6]);
            // The eighth column is optional: a line of seven fields means no combo. The count is
            // checked first, as reading past the end would throw.
            Combo = fields.Count > 7 && ParseBool(fields[7], false);
        }

        /// <summary>
        /// Enums are written as their numbers, so renumbering their members changes the meaning of
        /// rows already stored. A new field belongs at the end, to leave the positions read by
        /// DeserializeFromList as they are.
        /// </summary>
        public IValue Serialize() => List.Empty
            .Add(Id)
            .Add((int)ElementalType)
            .Add((int)SkillType)
            .Add((int)SkillCategory)
            .Add((int)SkillTargetType)
            .Add(HitCount)
            .Add(Cooldown)
            .Add(Combo);
    }
}

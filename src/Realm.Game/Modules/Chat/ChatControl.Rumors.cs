/*
 * Turns a broadcast from the server into the marked-up text that the chat shows. GetRumorText
 * looks up the template by the broadcast's type and walks it from "$" to "$". At each one it
 * compares the text with the tags of RumorTags and appends what the matching entry makes of the
 * slot with the same position. The entries lean on the small helpers below: Number and Row read a
 * field and look up its row, and the link methods build clickable names of players, goods and
 * equipment. Fields that cannot be read give null, which leaves a gap in the text instead of
 * stopping the broadcast.
 */
using System.Text;
using static Realm.Game.Modules.Chat.ChatConstant;

namespace Realm.Game.Modules.Chat;

// Fills the template of a broadcast with its values.
public sealed partial class ChatControl
{
    const string ListColor = "[96612D]";

    /// <summary>What each tag makes of its slot. One that is too short, or names something unknown, gives nothing.</summary>
    static readonly (string Tag, Func<List<string>, string?> Expand)[] RumorTags =
    [
        (intTag, e => e is [var number, ..] ? ColorConst.RedText(number) : null),
        (colorintTag, e => e.FirstOrDefault()),
        (monsterTag, e => Row<SysMonsterVo>(e, 0) is { } monster
            ? ColorConst.RedText(Word("ChatControl.Monster", monster.name, monster.lvl)) : null),
        (roleTag, RoleLink),
        (role_none_color, e => e is [var id, var name, ..] ? ChatText.Name(Remember(id, name)) : null),
        (goodsTag, GoodsLink),
        (goodsListTag, GoodsLinks),
        (colorTag, e => Number(e, 0) is { } color ? ColorUtils.GetColorLanguage((int)color, true) : null),
        (equipTag, EquipLink),
        (polishTag, e => Row<SysPolishTerm>(e, 0) is { } term ? Term(term.name, term.attr, term.color, Number(e, 1)) : null),
        (elfpolishTag, e => Row<SysSoulPolishTerm>(e, 0) is { } term ? Term(term.name, term.attr, term.color, Number(e, 1)) : null),
        (stringTag, e => e.FirstOrDefault()),
        (findPathTag, e => e is [var place, ..] ? $"[url={LINK_TAG_FINDPATH}#{place.Replace("]", "")}]" : null),
        (skill, e => Row<SysSkillBaseVo>(e, 0)?.name),
        (job, e => (Number(e, 0), Number(e, 1)) is ({ } type, { } id) ? BaseDataMgr.instance.GetDataById<SysJob>(id, type)?.name : null),
        (title, e => Number(e, 0) is { } rank ? $"~[#title_{rank}#]~" : null),
    ];

    public string GetRumorText(ChatRumorMsg_10_7 reply, out int type)
    {
        // Without a template the type is 0 and the format is empty, so the caller gets an empty
        // text and not an exception.
        var template = BaseDataMgr.instance.GetSysRumor(reply.typeId);
        type = template?.type ?? 0;
        var slots = reply.content.FirstOrDefault()?.element ?? [];
        var text = new StringBuilder();
        var rest = (template?.format ?? "").AsSpan();
        // Slots are matched by position and not by tag: if the first "$" is a plain one, the two
        // tags after it read slots 1 and 2. Expansions go straight into the result and are not
        // searched again, so a "$" within a player's name stays as it is.
        for (int slot = 0; rest.IndexOf('$') is >= 0 and var at; slot++)
        {
            text.Append(rest[..at]);
            rest = rest[at..];
            // A "$" that begins no tag stands as it is, and uses up a slot all the same.
            var (tag, expansion) = ("$", (string?)"$");
            // The search does not stop at the first match: if one tag is the beginning of another,
            // the later entry of RumorTags wins. A slot that the server did not send counts as an
            // empty list.
            foreach (var (known, expand) in RumorTags)
                if (rest.StartsWith(known)) (tag, expansion) = (known, expand(slots.ElementAtOrDefault(slot)?.element ?? []));
            text.Append(expansion);
            rest = rest[tag.Length..];
        }
        return text.Append(rest).ToString();
    }

    /// <summary>
    /// Gives null when the field is missing, empty, negative, not a number or above the range of
    /// uint.
    /// </summary>
    static uint? Number(List<string> slot, int index) => uint.TryParse(slot.ElementAtOrDefault(index), out uint number) ? number : null;

    static T? Row<T>(List<string> slot, int index) where T : class =>
        Number(slot, index) is { } id ? BaseDataMgr.instance.GetDataById<T>(id) : null;

    /// <summary>
    /// Links carry a player's name and not the id, so the pair is stored in ChatMode. An id that is
    /// no number is not stored, but the name is still shown.
    /// </summary>
    static string Remember(string id, string name)
    {
        if (ulong.TryParse(id, out ulong roleId)) ChatMode.Instance.RememberName(name, roleId);
        return name;
    }

    static string? RoleLink(List<string> slot)
    {
        if (slot.Count == 0) return null;
        // A slot with two or more fields is id and name; one with a single field is just the name,
        // and then nothing is remembered.
        string name = slot is [var id, var named, ..] ? Remember(id, named) : slot[0], shown = ChatText.Name(name);
        if (name != MeVo.instance.Name) shown = $"{UILabel.Literal("[")}[url={LINK_TAG_ROLE}#{ToField(name)}]{shown}[/url]]";
        return $"[00aeee]{shown}[-]";
    }

    /// <summary>
    /// Equipment and other goods lie in different tables and open by different link kinds. Null
    /// means that the id has no row, and the callers then leave the link out.
    /// </summary>
    static (string Name, int Color, string Kind)? Describe(uint goodsId) => GoodsConst.IsEquip(goodsId)
        ? BaseDataMgr.instance.getEquipVo(goodsId) is { } equip ? (equip.name, ColorOf(goodsId, equip), SHOW_SIMPLE_EQUIPT) : null
        : BaseDataMgr.instance.getGoodsVo(goodsId) is { } item ? (item.name, item.color, LINK_TAG_ITEM) : null;

    /// <summary>The weapon of the first payment is shown in the colour of its suit.</summary>
    static int ColorOf(uint goodsId, SysEquipVo equip) => GoodsMode.Instance.IsFristPayEquip(goodsId)
        && BaseDataMgr.instance.GetDataById<SysEquipSuit>(GoodsMode.Instance.GetFristPayEquipSuitId(MeVo.instance.job))
            is { color_last: [var color, ..] } ? color : equip.color;

    static string Bracketed(string name) => UILabel.Literal($"[{name}]");

    static string? GoodsLink(List<string> slot)
    {
        if (Number(slot, 0) is not { } id || Describe(id) is not var (name, color, kind)) return null;
        // Only equipment takes a suit, from the second field: suit "A" and item "B" give "[A] B".
        if (kind == SHOW_SIMPLE_EQUIPT && Row<SysSuit>(slot, 1) is { } suit) name = $"{Bracketed(suit.name)} {name}";
        return $"[url={kind}#{id}][u]{ColorUtils.GetEquipColor(color, name)}[/u][/url]!";
    }

    static string? GoodsLinks(List<string> slot)
    {
        List<string> links = [];
        // Fields come in pairs of id and count. The slot 12, 3, 40, 1, 7 gives item 12 with "×3"
        // and item 40 without a count; the 7 has no partner and is passed over.
        for (int i = 0; i + 1 < slot.Count; i += 2)
        {
            if (Number(slot, i) is not { } id || Describe(id) is not var (name, color, kind)) continue;
            string shown = Bracketed(name) + (Number(slot, i + 1) is > 1 and var count ? $" ×{count}" : "");
            links.Add($"[url={kind}#{id}]{ColorUtils.GetEquipColor(color, shown)}[/url]");
        }
        return string.Join($"{ListColor},[-] ", links);
    }

    /// <summary>
    /// The numbers are tested first: once field 3 exists, slot[0] does too, so the index cannot
    /// fail on a short slot.
    /// </summary>
    static string? EquipLink(List<string> slot) =>
        (Number(slot, 1), Number(slot, 2), Number(slot, 3)) is ({ } goodsId, { } id, { } suit) && ulong.TryParse(slot[0], out ulong owner)
            ? GoodsConst.GetEquipLinkName(goodsId, owner, id, suit) : null;

    static string? Term(string name, uint attribute, uint color, uint? value) => value == null ? null
        : StringUtils.Fill(GoodsConst.GetNormalColor((int)color), Word("ChatControl.Term", name, VoUtils.GetAttr5(attribute, value.Value)));
}

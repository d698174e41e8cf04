/*
 * Pairs the data of a quest window row with its drawing. A TaskChoice carries a quest or a daily
 * activity, and at least one must be set, because Key and Show fall back on the other without a
 * null check. TaskItem.Show takes title, icon and note from whichever is there.
 */
namespace Realm.Game.Modules.Quests.Windows;

/// <summary>A row of the quest window: a quest, or else a daily activity.</summary>
public sealed record TaskChoice(TaskVo? Quest, SysDailyTaskVo? Daily, bool IsChosen = false)
{
    /// <summary>
    /// TaskView finds the chosen row by comparing this key, so quests are told apart by their type.
    /// </summary>
    public uint Key => Daily?.unikey ?? (uint)Quest!.type;
}

public sealed class TaskItem : UIEntry<TaskChoice>
{
    [Child("bg1")]     SceneObject plain;
    [Child("bg1/txt")] UILabel plainText;
    [Child("bg2")]     SceneObject lit;
    [Child("bg2/txt")] UILabel litText;
    [Child("icon")]    UISprite icon;
    [Child("note")]    UILabel note;
    [Child("ready")]   SceneObject ready;

    protected override void Show()
    {
        (plain.Active, lit.Active, ready.Active) = (!data.IsChosen, data.IsChosen, data.Quest is { IsReady: true });
        // The main quest is tested first; daily activities, having no quest, fall through to the
        // last icon.
        icon.spriteName = data.Quest switch { { IsMain: true } => "rw_zhu", { IsZhiXian: true } => "rw_zhi", _ => "rw_ri" };
        plainText.text = litText.text = data.Quest is { } quest ? Title(quest) : Title(data.Daily!);
        note.text = data.Quest is { } held ? Note(held) : "";
    }

    /// <summary>
    /// An offered quest is titled from its type alone; one already taken uses the quest itself,
    /// with the red mark removed.
    /// </summary>
    static string Title(TaskVo quest) =>
        quest.IsOffered ? TaskUtil.GetTaskTypeDesc(quest.type, true, true)
            : TaskUtil.GetTaskTypeDesc(quest, true, true).Replace(TaskUtil.Red, "");

    static string Title(SysDailyTaskVo daily) =>
        ExperienceMode.Instance.Infos.GetValueOrDefault(daily.unikey) is { } info ? $"{daily.name} ({info.count}/{daily.number})"
            : daily.name;

    /// <summary>Of name and type, what the title leaves out; and how far it has come.</summary>
    static string Note(TaskVo quest)
    {
        string name = quest.SysTaskVo?.name ?? "";
        // If the title already is the name, the note gives the type instead. Progress is added
        // when more than one step is needed: 2 of 5 gives "(2/5)", but a Sum of 1 adds nothing.
        string note = Title(quest) == name ? TaskUtil.GetTaskTypeDesc(quest.type, true, false) : name;
        return quest is { IsUnderWay: true, Sum: > 1 } ? $"{note} ({quest.Num}/{quest.Sum})" : note;
    }
}

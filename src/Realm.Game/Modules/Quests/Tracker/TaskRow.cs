namespace Realm.Game.Modules.Quests.Tracker;

/// <summary>The widgets of one row of the tracker. A row is used again for other quests.</summary>
public sealed class TaskRow
{
    const string BorderEffect = "100180";

    [Child("btn_renwu")]           public Button button;
    [Child("icon")]                UISprite icon;
    [Child("icon/bg")]             UISprite iconGround;
    [Child("name")]                public UILabel name;
    [Child("tips")]                public UILabel tips;
    [Child("reward")]              ItemContainer reward;
    [Child("btn_addTimes")]        public Button addTimes;
    [Child("quickly_finish")]      public Button quickFinish;
    [Child("effectParent")]        SceneObject effectParent;
    [Child("effectParent/effect")] EffectSlot border;
    [Child("doingEff")]            EffectSlot hint;
    [Child("changeEff")]           public EffectSlot change;
    [Child("hand")]                SceneObject hand;

    /// <summary>Where title and icon stand when a second line is below them.</summary>
    const float UpperLine = 11;

    public TaskRow(SceneObject node)
    {
        this.node = node;
        Binder.Bind(this, node, nameof(TaskRow));
    }

    public SceneObject node { get; }
    /// <summary>The quest that it shows; none for an activity.</summary>
    public TaskVo? Quest { get; private set; }

    /// <summary>Shows it for a quest, or with a single line for an activity. Texts and clicks are left to the tracker.</summary>
    public void Show(string rowName, TaskVo? quest, (string Icon, string Ground) look)
    {
        (node.Name, node.Active, Quest) = (rowName, true, quest);
        (icon.spriteName, iconGround.spriteName) = look;
        tips.Owner.Active = quest != null;
        icon.Owner.LocalPosition = icon.Owner.LocalPosition with { Y = quest != null ? UpperLine : 0 };
        name.Owner.LocalPosition = name.Owner.LocalPosition with { Y = quest != null ? UpperLine : 0 };
        addTimes.Owner.Active = quickFinish.Owner.Active = false;
        quickFinish.onClick = null;
        var (goods, count) = quest?.SysTaskVo is { } row ? TaskRewards.Items(row).FirstOrDefault() : default;
        reward.Owner.Active = goods != 0;
        if (goods != 0) reward.Show(goods, count);
    }

    public void ShowBorder(bool on)
    {
        effectParent.Active = on;
        border.Show(BorderEffect, on);
        // The list does not cut effects off at its edge.
        effectParent.GetOrAdd<EffectModelAutoHideInUISV>().Set(on, node.GetAbove<UIScrollView>(), border.Owner);
    }

    /// <param name="effectId">0 for none.</param>
    public void ShowHint(int effectId)
    {
        hand.Active = effectId != 0;
        hint.Show(effectId.ToString(), effectId != 0);
    }
}

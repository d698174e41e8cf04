/*
 * Counts kills for the first quests and warns of an attacking player. UpdateMainTask turns quest
 * progress into entries of killQueue, and ShowKillMonster, called on each Update, takes them out
 * one by one as rising lines. When the player is hurt, UpdateBeAttack decides whether to announce
 * the attacker; a click on the notice sends that player's id as the target, and ForgetAttacker
 * drops the id when its owner leaves.
 */
namespace Realm.Game.Hud;

// The kills that the first quests count, and the notice that another player attacks.
public sealed partial class MainRightView
{
    const uint UncountedQuest = 100008;
    const float KillsApart = 0.5f, KillLife = 1.6f, KillRise = 200;
    const int TopDepth = 900000;

    [Child("mainTask")]             UILabel lab_mainTaskName;
    [Child("mainTask/name")]        UILabel lab_mainTaskDesc;
    [Child("mainTask/mainTask")]    UILabel lab_mainTaskNum;
    [Child("mainTask/killMonster")] SceneObject killMonster;
    [Child("BeAttack")]             SceneObject go_beAttack;
    [Child("BeAttack/bg")]          Button attackerButton;
    [Child("BeAttack/icon")]        UISprite sp_attackHead;
    [Child("BeAttack/name")]        UILabel lab_attackName;

    readonly Queue<(string Name, string Count)> killQueue = [];
    readonly List<SceneObject> killLines = [];
    int curNum;
    double timer;
    /// <summary>The attacker who was last announced; none is announced twice.</summary>
    ulong attackMeDisplay;

    void UpdateMainTask()
    {
        if (!MapParser.Instance.IsFirstMap || TaskModel.Instance.CurrentMainTaskVo is not { SysTaskVo: { } row } quest) return;
        if (quest.TaskId == UncountedQuest)
        {
            lab_mainTaskName.Owner.Active = false;
            return;
        }
        // The text is cut at its dots and must begin with m or fm; the third piece is read as the
        // monster's id. For m.5.2001, fields is [5, 2001] and kind is 2001. Without a matching
        // monster the description and progress below are still written.
        if (row.trace_uncom.Split('.') is not ["m" or "fm", .. var fields]) return;
        if (fields is [_, var kind, ..] && uint.TryParse(kind, out uint id) && BaseDataMgr.instance.getSysMonsterVo(id) is { } monster)
        {
            lab_mainTaskName.text = Word("MainRightView_700", monster.name);
            KillMonsterCount(monster.name, (int)quest.Num);
        }
        (lab_mainTaskDesc.text, lab_mainTaskNum.text) = (row.name, $"{quest.Num}/{quest.Sum}");
    }

    void KillMonsterCount(string name, int num)
    {
        // A smaller number belongs to the next quest.
        int gain = num >= curNum ? num - curNum : num;
        // Going from 3 to 5 queues +2, a repeated 5 queues nothing, and a 1 after that queues +1.
        curNum = num;
        if (gain != 0) killQueue.Enqueue((name, $"+{gain}"));
    }

    void ShowKillMonster()
    {
        // Lines start more than 0.5 apart on the game clock and live for 1.6, so about four can
        // rise together.
        if (killQueue.Count == 0 || Platform.Clocks.Game - timer <= KillsApart) return;
        timer = Platform.Clocks.Game;
        var (name, count) = killQueue.Dequeue();
        var line = killMonster.Clone(ViewTree.go);
        killLines.RemoveAll(static old => !old.Alive());
        killLines.Add(line);
        // The clone has another parent than its template, so it takes over the position before the
        // tween reads LocalPosition as its start.
        line.Position = killMonster.Position;
        line.SetLayer(Layers.TopUI);
        line.GetOrAdd<UIPanel>().depth = TopDepth;
        line.Active = true;
        line.Find("label")?.Get<UILabel>()?.text = name;
        line.Find("count")?.Get<UILabel>()?.text = count;
        TweenUtils.AddTweenPositionComponent(line, line.LocalPosition, line.LocalPosition + new Vector3(0, KillRise, 0), KillLife);
        line.Scope.After(KillLife, line.Destroy);
    }

    void UpdateBeAttack()
    {
        if (AppMap.Instance.me is not { AttackMeRole: { PlayerVo: { } attacker } } me) return;
        if (TeamMode.Instance.CheckTeamMember(attacker.Id))
        {
            go_beAttack.Active = false;
            return;
        }
        if (!MapParser.Instance.IsWildBossMap && !MapParser.Instance.IsDarkBoss) return;
        // The player's own target needs no notice, and an open notice is not replaced.
        // attackMeDisplay outlives the notice, so a click on it does not bring the same attacker
        // straight back; ForgetAttacker, ClearData or another attacker announced in between makes
        // that possible again.
        if (me.AttackRoleDis?.ID != attacker.Id && !go_beAttack.Active && attackMeDisplay != attacker.Id) ShowAttacker(attacker);
    }

    void ShowAttacker(PlayerVo attacker)
    {
        (attackMeDisplay, go_beAttack.Active) = (attacker.Id, true);
        sp_attackHead.SetHeadIcon(attacker.customIcon ?? attacker.custom_icon ?? "", attacker.job, attacker.sex);
        lab_attackName.SetLiteral(attacker.Name ?? "");
    }

    void OnClickAttacker(SceneObject go)
    {
        go_beAttack.Active = false;
        ViewMode.Instance.DataUpdateWithParam(ViewMode.SET_TARGET, attackMeDisplay);
    }

    void ForgetAttacker(ulong id)
    {
        if (id == attackMeDisplay) (attackMeDisplay, go_beAttack.Active) = (0, false);
    }
}

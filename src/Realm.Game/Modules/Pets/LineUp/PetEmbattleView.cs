/*
 * Runs the line-up page, where a tap on a pet puts it in the first free place and a tap on a taken
 * place sends its pet away. Such taps only send requests through PetControl or RoleControl; the
 * page redraws when PetMode, GoodsMode or RoleMode raises an event, which UpdateHandler maps to
 * the sections it touches. Places, pets and skills are each refilled whole from the models, so the
 * view keeps no copy of them.
 */
namespace Realm.Game.Modules.Pets.LineUp;

/// <summary>The line-up: five places, all pets to fill them with, and the skills that they bring.</summary>
public sealed partial class PetEmbattleView : BaseView<PetEmbattleView>
{
    /// <summary>Places in the line-up.</summary>
    public const int PetPosNum = 5;
    const int Rules = 516;
    const ushort Unlock = 1;
    const string ListHint = "10625";

    [Child("grid")]                     UIGrid gri_embattle;
    [Child("zhanli")]                   PowerLabel lab_fight;
    [Child("btn_change")]               Button btn_change;
    [Child("btn_wen")]                  Button btn_wen;
    [Child("skill")]                    SceneObject go_skill;
    [Child("skills/grid")]              UIGrid gri_skill;
    [Child("noskills")]                 SceneObject noSkills;
    [Child("petList/scrollview")]       UIScrollView slv_pet;
    [Child("petList/scrollview/grid")]  UIGrid gri_pet;
    [Child("petList/effect")]           EffectSlot petListEffect;
    [Child("petList/invite")]           SceneObject invitation;

    /// <summary>Show the shared skill right after opening.</summary>
    bool showTips;

    public void Openview(bool showTips)
    {
        // Stored before opening, because HandleAfterOpenView reads it.
        this.showTips = showTips;
        OpenView();
    }

    public override void Init()
    {
        btn_change.onClick = _ => PetChangeLeaderView.Instance.OpenView();
        btn_wen.onClick = _ => RulesView.instance.ShowWindow(Rules);
        InitMagicSkill();
    }

    public override void RegisterUpdateHandler()
    {
        Listen(PetMode.Instance, UpdateHandler);
        Listen(GoodsMode.Instance, UpdateHandler);
        Listen(RoleMode.Instance, UpdateHandler);
    }

    public override void HandleAfterOpenView()
    {
        // The overlay and the hint may still be on from the last visit, so both are put out before
        // the sections are filled.
        magicSkillView.Active = false;
        ShowEffectInPetList(false);
        UpdateEmbattle();
        UpdateMagicSkill(false);
        UpdateAllPet();
        slv_pet.ResetPosition();
        if (showTips) OpenMlbdView(null);
    }

    public void UpdateHandler(object sender, int code)
    {
        // Codes are matched together with their sender, so equal numbers from two models can't be
        // confused.
        switch (sender, code)
        {
            case (PetMode, PetMode.UPDATE_FORMATION or PetMode.UPDATE_INFO):
                UpdateEmbattle();
                UpdateAllPet();
                PetView.Instance.UpdateTips();
                break;
            case (PetMode, PetMode.UPDATE_FROMATION_OPEN):
                UpdateEmbattle();
                PetView.Instance.UpdateTips();
                break;
            case (PetMode, PetMode.UPDATE_MAGIC):
                UpdateMagicSkill(true);
                PetView.Instance.UpdateTips();
                break;
            // Goods also decide what the magic skill's cost shows; UpdateItems refreshes just that
            // and leaves a running bar alone.
            case (GoodsMode, GoodsMode.UPDATE_GOODS):
                UpdateEmbattle();
                UpdateItems();
                break;
            // The server has the last word on what is open.
            case (RoleMode, RoleMode.UPDATE_UNLOCK): UpdateEmbattle(); break;
        }
    }

    // ---- the five places

    void UpdateEmbattle()
    {
        gri_embattle.Fill<PetPlaceItem, PetPlace>(PetPlace.All(), OnClickPlace);
        // Sums the power of the pets in the line-up; one without a pPet counts as 0.
        lab_fight.Show(PetMode.Instance.EmbattlePets.Aggregate(0ul, static (sum, pet) => sum + (pet.pPet?.fightPoint ?? 0)));
        UpdateSkill();
    }

    void OnClickPlace(PetPlace place)
    {
        // NeedsVip has no case, so a tap on such a place does nothing.
        switch (place.State)
        {
            case PlaceState.Taken:
                PetControl.Instance.requset2(place.Pet!.Id, 0);
                ShowEffectInPetList(false);
                break;
            case PlaceState.Open: ShowEffectInPetList(true); break;
            case PlaceState.Unlockable: UnlockPlace(place.Number); break;
        }
    }

    void UnlockPlace(int number)
    {
        // Places are unlocked in order: place 4 needs 3 in unLockList. Place 2 is exempt, as place
        // 1 counts as open without being in that list.
        if (number > 2 && !RoleMode.Instance.unLockList.Contains((ushort)(number - 1)))
        {
            MessageManager.Show(Word("PetEmbattleView_100"));
            return;
        }
        // unLockList is not changed here; the lock goes when UPDATE_UNLOCK redraws the places.
        // Places count from 1 and grid children from 0, so place 3 celebrates on child 2.
        RoleControl.Instance.Send_3_72(Unlock, (ushort)number);
        (gri_embattle.Owner.Child(number - 1)?.Get<PetPlaceItem>())?.Celebrate();
    }

    /// <summary>Invites the player to choose a pet.</summary>
    public void ShowEffectInPetList(bool isShow)
    {
        petListEffect.Show(ListHint, isShow);
        invitation.Active = isShow;
    }

    // ---- all pets

    void UpdateAllPet()
    {
        // Sorts PetMode's own list in place, so other readers of AllPets see this order too.
        PetMode.Instance.AllPets.StableSort(PetLogic.SortPetList);
        gri_pet.Fill<PetCandidateItem, PetVo>(PetMode.Instance.AllPets, PlacePet);
    }

    /// <summary>Into the first free place, locked or not: the server decides.</summary>
    void PlacePet(PetVo pet)
    {
        // Any position but 0 means that the pet already stands in the line-up.
        if (PetLogic.GetEmbattlePos(pet.Id) != 0)
        {
            MessageManager.Show(Word("PetEmbattleView_400"));
            return;
        }
        // All() runs from place 1 upwards: with 1 and 3 taken, the pet goes to 2.
        if (PetPlace.All().Find(static place => place.Pet == null) is { } free) PetControl.Instance.requset2(pet.pPet!.id, (byte)free.Number);
        else MessageManager.Show(Word("PetEmbattleView_500"));
        ShowEffectInPetList(false);
    }

    // ---- their skills

    void UpdateSkill()
    {
        // Hidden by default, and it stays so without a leader or when the leader's star row lists
        // no skill. PetSkillItem turns it on only if the skill has a row.
        go_skill.Active = false;
        if (PetMode.Instance.Leader is { sysPetStar.skill: [var first, ..] } leader)
            PetSkillItem.Show(go_skill, new(first, PetSkillKind.Devour, leader));
        List<PetSkill> skills = [];
        // A pet adds the first skill of its awakening row, and nothing if it has no such row or
        // the row lists no skill.
        foreach (var pet in PetMode.Instance.EmbattlePets)
            if (pet.sysPetAwaken is { skill: [var id, ..] }) skills.Add(new(id, PetSkillKind.Awaken, pet));
        gri_skill.Fill<PetSkillItem, PetSkill>(skills);
        noSkills.Active = skills.Count == 0;
    }

    public override void HandleBeforeCloseView()
    {
        // A bar that waits for its delay must not start on a closed page.
        Platform.Timers.Cancel(timerId);
        timerId = 0;
        base.HandleBeforeCloseView();
    }
}

namespace Realm.Game.Modules.Pets.Growth;

// The level, which rises for as long as the button is held, and the lock.
public sealed partial class PetAdvanceView
{
    const float FirstPause = 0.8f, Pause = 0.05f;

    /// <summary>The button is held, and levels have been asked for.</summary>
    bool upIsPrass;
    /// <summary>The next repeat is the first one of this hold.</summary>
    bool upIsFirstPrass;
    int upId;

    /// <summary>Asks for one level; where a star lacks it leads to the stars instead, and answers false.</summary>
    public bool UpStarOnClick()
    {
        if (currentVo == null || nextLevelVo == null) return false;
        if (!go_maxStar.Active)
        {
            PetControl.Instance.requset3(currentVo.Id);
            return true;
        }
        btn_upStar.InitButton();
        upIsPrass = false;
        PetView.Instance.OpenView(PetView.OpenType.combine, currentVo.Id, false);
        return false;
    }

    void UpStarOnPrass(SceneObject go, bool isPressed)
    {
        if (!isPressed)
        {
            EndHold();
            return;
        }
        if (upIsPrass) return;
        // The answer may come within the call.
        upIsPrass = upIsFirstPrass = true;
        if (!UpStarOnClick()) EndHold();
    }

    /// <summary>Each level that is gained asks for the next one. A refusal gains none, and so ends it.</summary>
    void RepeatWhileHeld()
    {
        if (!upIsPrass) return;
        Platform.Timers.Cancel(upId);
        upId = Opening.After(upIsFirstPrass ? FirstPause : Pause, () =>
        {
            upId = 0;
            if (upIsPrass && !UpStarOnClick()) EndHold();
        });
        upIsFirstPrass = false;
    }

    void EndHold()
    {
        upIsPrass = false;
        Platform.Timers.Cancel(upId);
        upId = 0;
    }

    public override void OnReturn()
    {
        if (btn_upStar.Owner.ActiveInTree) UpStarOnClick();
    }

    // ---- the lock

    public void UdpateLock()
    {
        if (currentVo?.pPet is not { } pet) return;
        bool isLocked = pet.isLock == PetMode.Locked;
        lockHint.Active = pet.isLock == PetMode.LockNeverSet;
        lockIcon.SetCommon(isLocked ? "suo2" : "suo3");
        btn_lock.text = Word(isLocked ? "PetAdvanceView_1600" : "PetAdvanceView_1500");
    }

    void OnClickLock(SceneObject go)
    {
        if (currentVo is not { pPet: { } pet } chosen) return;
        // One whose lock was never set counts as open from the first question on.
        if (pet.isLock != PetMode.Unlocked) PetControl.Instance.requset28(chosen.Id, PetMode.Unlocked);
        if (pet.isLock == PetMode.Locked) return;
        ConfirmMgr.Instance.ShowSelectOneAlert(Word("PetAdvanceView_200"), ConfirmCommands.SELECT_ONE,
            () => PetControl.Instance.requset28(chosen.Id, PetMode.Locked), Word("PetAdvanceView_300"), null, Word("PetAdvanceView_400"));
    }
}

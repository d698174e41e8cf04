/*
 * Works out what each place of the line-up is, and draws the places and the pets that can fill
 * them. PetPlace pairs a number with the pet that PetMode has there, and derives its state from
 * the pet, the VIP level and the unlocked places. PetPlaceItem turns that state into picture, lock
 * and labels, while PetEmbattleView decides by the same state what a tap does.
 */
namespace Realm.Game.Modules.Pets.LineUp;

public enum PlaceState { Taken, NeedsVip, Open, Unlockable }

/// <summary>A place of the line-up from 1 on, and who stands there.</summary>
public sealed record PetPlace(int Number, PetVo? Pet)
{
    /// <summary>
    /// Worked out on each read, and the first match wins: a pet makes the place Taken whatever the
    /// VIP level, and a place in unLockList still reads NeedsVip below VipFor(Number).
    /// </summary>
    public PlaceState State => Pet != null ? PlaceState.Taken
        : MeVo.instance.vip < PetMode.VipFor(Number) ? PlaceState.NeedsVip
        : Number == 1 || RoleMode.Instance.unLockList.Contains((ushort)Number) ? PlaceState.Open : PlaceState.Unlockable;

    /// <summary>
    /// Gives a new list each time, empty places included, with place n at index n - 1.
    /// </summary>
    public static List<PetPlace> All() => [.. Enumerable.Range(1, PetEmbattleView.PetPosNum)
        .Select(static place => new PetPlace(place, PetMode.Instance.At((petEquiptType)place)))];
}

/// <summary>A place of the line-up with its pet, its element or its lock.</summary>
public sealed class PetPlaceItem : UIEntry<PetPlace>
{
    const string LockHint = "10605", UnlockEffect = "10604";
    const float UnlockSeconds = 1.2f;

    [Child("bg")]                  UISprite bg;
    [Child("model")]               TurningModel model;
    [Child("name")]                UILabel name;
    [Child("awaken")]              UILabel awaken;
    [Child("lvl")]                 UISprite lvl;
    [Child("leader")]              SceneObject leader;
    [Child("lock")]                SceneObject go_lock;
    [Child("lock/icon")]           UISprite lockIcon;
    [Child("lock/vip")]            UILabel vip;
    [Child("lock/effect")]         EffectSlot hint;
    [Child("equipType")]           SceneObject equipType;
    [Child("equipType/icon")]      UISprite element;
    [Child("equipType/lab_name")]  UILabel elementName;
    [Child("effect")]              EffectSlot unlocking;

    protected override void Show()
    {
        // State is read once, so that the whole cell follows one answer.
        var (state, pet) = (data.State, data.Pet);
        bool taken = state == PlaceState.Taken, open = state is PlaceState.Taken or PlaceState.Open;
        // The place number doubles as petEquiptType: place 3 takes sprite ly_3 and the name of
        // type 3.
        element.SetCommon($"ly_{data.Number}");
        elementName.text = PetEquiptMode.Instance.GetPetEquipTypeNameByType((petEquiptType)data.Number);
        (equipType.Active, go_lock.Active, leader.Active) = (state == PlaceState.Open, !open, taken && data.Number == 1);
        bg.spriteName = open ? "diban_kapai1" : "diban_kapai2";
        hint.Show(LockHint, state == PlaceState.Unlockable);
        lockIcon.Owner.Active = state == PlaceState.NeedsVip;
        vip.text = state == PlaceState.NeedsVip ? Word("PetEmbattleView_300", PetMode.VipFor(data.Number)) : Word("PetEmbattleView_200");
        lvl.Owner.Active = taken;
        // Taken guarantees a pet, hence the pet!; its SysPet may still be missing, and then the
        // grade is 0.
        if (taken) lvl.SetGrade(pet!.SysPet?.type ?? 0);
        name.SetLiteral(pet?.pPet?.name ?? "");
        awaken.text = taken ? $"Lv. {pet!.pPet?.level}" : "";
        model.Owner.Active = taken;
        model.ShowPet(pet);
    }

    /// <summary>
    /// UnlockPlace calls this right after sending its request, without waiting for the answer.
    /// </summary>
    public void Celebrate() => unlocking.Play(UnlockEffect, UnlockSeconds);
}

/// <summary>One of the player's pets, who may step into the line-up.</summary>
public sealed class PetCandidateItem : UIEntry<PetVo>
{
    [Child("name")]  UILabel name;
    [Child("fight")] UILabel fight;
    [Child("lvl")]   UISprite lvl;

    protected override void Show()
    {
        PetHead.Show(node, data);
        name.SetLiteral(data.pPet?.name ?? "");
        fight.text = VoUtils.GetStringValue(data.pPet?.fightPoint ?? 0).Grouped();
        lvl.SetGrade(data.SysPet?.type ?? 0);
    }
}

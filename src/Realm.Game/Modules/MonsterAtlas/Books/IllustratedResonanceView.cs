/*
 * Shows the quality and level resonance of one element, each beside its next step.
 * HandleAfterOpenView reads the element from the books view and the reached pair from the model,
 * then passes them to two parallel methods that look up the rows, fill the texts and start an
 * effect through Play. A reached value of 0 means that nothing resonates yet, and both methods
 * treat it apart from the table.
 */
namespace Realm.Game.Modules.MonsterAtlas.Books;

/// <summary>The two resonances of an element, which follow its weakest card and its lowest book.</summary>
public sealed class IllustratedResonanceView : BaseView<IllustratedResonanceView>
{
    /// <summary>
    /// LevelsPerStep is both the distance shown in the next level's label and the key of the first
    /// level step. TopQuality is only the label once the last quality step is reached.
    /// </summary>
    const uint LevelsPerStep = 5, TopQuality = 6;
    const float LevelEffectDelay = 0.8f;

    [Child("quanlity_resonance/cur_bg")]                     SceneObject quality;
    [Child("quanlity_resonance/cur_bg/title/quanlity_lvl")]  UILabel m_curQua;
    [Child("quanlity_resonance/next_bg")]                    SceneObject nextQuality;
    [Child("quanlity_resonance/next_bg/title/quanlity_lvl")] UILabel m_nextQua;
    [Child("lvl_resonance/cur_bg")]                          SceneObject level;
    [Child("lvl_resonance/cur_bg/title/quanlity_lvl")]       UILabel m_curLvl;
    [Child("lvl_resonance/next_bg")]                         SceneObject nextLevel;
    [Child("lvl_resonance/next_bg/title/quanlity_lvl")]      UILabel m_nexlvl;
    [Child("Sprite")]                                        UISprite m_sprite;
    [Child("model/quality")]                                 EffectSlot m_effect;
    [Child("model/level")]                                   EffectSlot m_lvlResObj;

    /// <summary>
    /// Built in Init from the four panels, so nothing may be shown in them earlier.
    /// </summary>
    BookAttributes m_quanlityRes = null!, m_nextQualityRes = null!, m_lvlRes = null!, m_nextLvlRes = null!;

    static IllustratedHandbookModel Model => IllustratedHandbookModel.Instance;

    public override void Init()
    {
        (m_quanlityRes, m_nextQualityRes) = (new(quality), new(nextQuality));
        (m_lvlRes, m_nextLvlRes) = (new(level), new(nextLevel));
    }

    public override void HandleAfterOpenView()
    {
        uint element = (uint)IllustratedBooksView.Instance.Element;
        bool isComplete = Model.IsComplete(element);
        var (reachedQuality, reachedLevel) = Model.ResonanceOf(element);
        CheckQuanResState(element, reachedQuality, isComplete);
        CheckResState(element, reachedLevel, isComplete);
    }

    void CheckQuanResState(uint element, uint reached, bool isComplete)
    {
        var steps = BookTables.QualitySteps(element);
        var row = BookTables.QualityResonance(element, reached);
        // With nothing reached a sentence takes the place of the attributes, and completeness
        // decides which one.
        if (reached == 0) m_quanlityRes.Say(Word(isComplete ? "IllustratedResonanceView_200" : "IllustratedResonanceView_100"));
        else m_quanlityRes.Show(row?.attribute);
        m_curQua.text = $"{reached}";

        // What does not resonate yet shows the sign of the first step, in grey.
        (m_sprite.spriteName, m_sprite.grey) = ((reached == 0 ? BookTables.QualityResonance(element, 1) : row)?.icon ?? "", reached == 0);
        // Effect 0 still stops what played before, so a missing row leaves the slot empty.
        Play(m_effect, reached == 0 ? 0 : row?.effect ?? 0, 0);

        // An element without steps gives 0 as its last step; the first test keeps that 0 from
        // passing as the top. The steps must be in ascending order.
        bool isTop = reached != 0 && reached == steps.LastOrDefault();
        // The label just counts one up, while the attributes below come from the following entry
        // in the list.
        m_nextQua.text = $"{(isTop ? TopQuality : reached + 1)}";
        if (isTop) m_nextQualityRes.Say(Word("IllustratedResonanceView_300"));
        else m_nextQualityRes.Show(BookTables.QualityResonance(element, After(steps, reached, 1))?.attribute);
    }

    void CheckResState(uint element, uint reached, bool isComplete)
    {
        var steps = BookTables.LevelSteps(element);
        var row = BookTables.LevelResonance(element, reached);
        if (reached == 0) m_lvlRes.Say(Word(isComplete ? "IllustratedResonanceView_600" : "IllustratedResonanceView_400"));
        else m_lvlRes.Show(row?.attribute);
        m_curLvl.text = $"{reached}";
        // This effect starts 0.8 later than the quality effect, which has no delay.
        Play(m_lvlResObj, reached == 0 ? 0 : row?.effect ?? 0, LevelEffectDelay);

        bool isTop = reached != 0 && reached == steps.LastOrDefault();
        // Nothing reached gives 5, and 10 reached gives 15, unless 10 is the last step.
        m_nexlvl.text = $"{(isTop ? BookTables.TopLevel : reached + LevelsPerStep)}";
        // With steps 5, 10 and 15 and 10 reached, After finds index 1 and returns 15. With 0
        // reached it returns LevelsPerStep without searching the list.
        if (isTop) m_nextLvlRes.Say(Word("IllustratedResonanceView_800"));
        else m_nextLvlRes.Show(BookTables.LevelResonance(element, After(steps, reached, LevelsPerStep))?.attribute);
    }

    /// <param name="first">The step that follows while nothing resonates.</param>
    static uint After(List<uint> steps, uint reached, uint first) =>
        reached == 0 ? first : steps.ElementAtOrDefault(steps.IndexOf(reached) + 1);

    void Play(EffectSlot slot, uint effect, float delay)
    {
        // Remembered now, to be compared when the delay is over.
        var element = IllustratedBooksView.Instance.Element;
        slot.Stop();
        if (effect == 0) return;
        Opening.After(delay, () =>
        {
            // The player may have turned to another element during the delay, and its page must
            // not get this effect.
            if (element == IllustratedBooksView.Instance.Element) slot.Play($"{effect}");
        });
    }
}

using Realm.Engine.Motion;

namespace Realm.Game.Ui.Widgets;

/// <summary>Sits on a strip of pages that <see cref="UIDragXPage"/> moves. After a turn, only the current page is active.</summary>
public sealed class UIPageController : Component
{
    public List<SceneObject>? pages = [];
    /// <summary>The button of each page, if it has one.</summary>
    public List<SceneObject>? pageBtns;
    /// <summary>The object whose surface carries out the turns.</summary>
    public SceneObject? firstPage;

    /// <summary>This button is to show itself as the chosen one.</summary>
    [field: OwnState] public event Action<SceneObject>? OnChooseButton;
    /// <summary>A turn has settled on this page.</summary>
    [field: OwnState] public event Action<int>? OnTurnStop;

    [OwnState] int lastPage;
    [OwnState] float lastPostionX;
    [OwnState] bool moveStart;

    public int pageCount => pages?.Count ?? 0;
    UIDragXPage? Surface => firstPage?.Get<UIDragXPage>();

    public List<SceneObject>? GetAllPages() => pages;
    public int GetLastPage() => lastPage;
    public void addPage(SceneObject page) => (pages ??= []).Add(page);
    public void clear() => (lastPage, lastPostionX, moveStart) = (0, 0, false);

    public void OnReset()
    {
        (pages, firstPage, pageBtns) = (null, null, null);
        clear();
    }

    /// <summary>The player has dragged the strip to a page.</summary>
    public void OnTurnPage(int page)
    {
        ChooseButton(page);
        if (ButtonOf(page) != null || IsPage(page)) lastPage = page;
    }

    public void OnTurnToPage(int page)
    {
        if (!IsPage(page)) return;
        OpenAllPage();
        Surface?.OnTurnToPage(page);
        lastPage = page;
    }

    public void OpenAllPage()
    {
        for (int page = 0; page < pageCount; page++) pages![page].Active = true;
    }

    public void LeavePage()
    {
        for (int page = 0; page < pageCount; page++) pages![page].Active = page == lastPage;
    }

    public void OnDragLastMoveX(DragXPostion xData) => (lastPostionX, moveStart) = xData;

    public void SimulatorOnClickTurnPage(int page)
    {
        if (IsPage(page) && ButtonOf(page) is { } button) UIEvents.Click(button);
    }

    public void SimulatorOnClickTurnPageWithoutButton(int page) => OnTurnToPage(page);

    public void SimulatorOnClickTurnPageImmediately(int page)
    {
        if (pageBtns == null || !IsPage(page)) return;
        Surface?.OnImmediatelyTurnToPage(page);
        OnTurnPage(page);
        Settle();
    }

    protected override void Activated()
    {
        Surface?.OnImmediatelyTurnToPage(lastPage);
        ButtonOf(lastPage)?.Active = true;
        ChooseButton(lastPage);
        LeavePage();
    }

    protected override void LateStep()
    {
        if (!moveStart || Owner.Get<SpringPosition>() is not { Enabled: false }) return;
        PageSurface.PutAt(Owner, lastPostionX);
        moveStart = false;
        Settle();
    }

    void Settle()
    {
        LeavePage();
        OnTurnStop?.Invoke(lastPage);
    }

    void ChooseButton(int page)
    {
        if (ButtonOf(page) is { } button) OnChooseButton?.Invoke(button);
    }

    bool IsPage(int page) => page >= 0 && page < pageCount;
    SceneObject? ButtonOf(int page) => pageBtns?.ElementAtOrDefault(page);
}

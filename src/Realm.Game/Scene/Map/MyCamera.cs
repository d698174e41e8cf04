using System.Collections;

namespace Realm.Game.Scene.Map;

public delegate void OnComplete();
public delegate void ShowCopyWinEffectCallback();

/// <summary>
/// Leads the scene's camera: after everybody has moved it goes on towards whom it follows, stays within the map and lets the
/// far layers lag behind.
/// </summary>
public sealed class MyCamera : Component
{
    public const float STANDARD_SIZE = 4;

    public static MyCamera? Instance { get; set; }
    /// <summary>While set, only forced moves move the camera.</summary>
    public static bool stopMove;
    /// <summary>Ten degrees down into the screen.</summary>
    public static Vector3 MainCameraForward => new(0, -0.17364816f, 0.9848077f);
    public static float MainCameraSize => STANDARD_SIZE; // TODO

    public Camera? MainCamera => null; // TODO
    public Camera? UiCamera => null; // TODO
    public Camera? ModelCamera => null; // TODO
    /// <summary>Whom it follows.</summary>
    public SceneObject? MeTransform { get; set; }
    public bool IsRuning { get; set; }
    public bool IsReached { get; set; }
    public float OrthographicSize { get; set; } // TODO

    public void CreateInit(Vector3 myPosition, bool isForce) { } // TODO
    public void Init() { } // TODO
    public void InitPos() { } // TODO
    public void InitMap() { } // TODO
    public bool Move(Vector3 position, bool isLerp, bool center, bool force, float jumpY, float moveSpeed) => true; // TODO
    public void Reset() { } // TODO
    public void SetMoveSpeed(float speed) { } // TODO
    public void SetFollowTarget(SceneObject? target, float moveSpeed) { } // TODO
    public void SetFollowDisplay(BaseDisplay? target, float moveSpeed) { } // TODO
    public void MoveToPosition(Vector3 pos, float moveSpeed) { } // TODO
    public void ResetCamera() { } // TODO
    public void StartMoveToPointTween(Vector3 position, Action? callBack) { } // TODO
    public void Shake(float delay, float time, float stren, OnComplete? call, float rotationSpeed) { } // TODO
    public void ZoomCamera(float zoom, float duration) { } // TODO
    public void ZoomNormalCamera(float duration) { } // TODO
    public IEnumerator InvokeOrthographicSize(bool isAdd) { yield break; } // TODO
    public void toNormal() { } // TODO
    public void ShowArroundHeroEffect(float totalTime) { } // TODO
    public void ShowCopyWinEffect(ShowCopyWinEffectCallback? callback) { } // TODO
    public void ScaleCamera(float delayTime, float scaleTime) { } // TODO
    /// <summary>Where in the interface something of the scene is seen.</summary>
    public Vector3 TransPosSceneToUI(Vector3 pos) => pos; // TODO
}

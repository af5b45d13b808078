namespace Ravok.Game;

/// <summary>Clouds over the defence base in two layers. They drift, and follow the camera partly: the farther ones more.</summary>
public sealed class SkyEffect : Component
{
    const int CLOUD1_COUNT = 20, CLOUD2_COUNT = 10, FirstPicture = 8, LastPicture = 11, StandardBoard = 30;
    const float Margin = 0.25f, UsualFrames = 60, FadingWay = 4;

    static readonly Layer[] layers = [new("Cloud1", CLOUD1_COUNT, 0.03f, 0.5f), new("Cloud2", CLOUD2_COUNT, 0.01f, 0.8f)];
    static readonly List<SceneObject> cloudSmokeList = [];
    static SkyEffect? instance;

    /// <summary>All that the camera can come to see. It still has the last board's measure while this one is being bound.</summary>
    static Rect View => MapMgr.currentSceneMapLoad.viewRange;

    static SkyEffect() => StaticState.OnReset(() =>
    {
        foreach (Layer layer in layers)
        {
            layer.Clouds.Clear();
            layer.Pool = null;
        }

        cloudSmokeList.Clear();
        instance = null;
    });

    /// <summary>Prepares the sky of the bound board.</summary>
    public static void Init()
    {
        Transform sky = MapMgr.currentSceneMapLoad.poolTransParent;
        if (!instance.Alive())
        {
            instance = new SceneObject(nameof(SkyEffect), sky).Add<SkyEffect>();
            ScreenGestureTool.Event_CameraMove += EventCameraMoveHandler;
        }

        foreach (Layer layer in layers) layer.Pool ??= new(ResMgr.Load<SceneObject>(layer.Template)!, sky);
        instance.Enabled = true;
    }

    /// <summary>As many clouds as the board's size asks for.</summary>
    public static void CreateCloudAndMove()
    {
        SceneLoaderBase board = MapMgr.currentSceneMapLoad;
        Rect view = View;
        float size = (board.Width + board.Height) / 2 / (float)StandardBoard;
        foreach (Layer layer in layers)
        {
            while (layer.Clouds.Count < layer.Count) layer.Clouds.Add(layer.Pool!.GetInstance().Get<SpriteRenderer>()!);
            int shown = (int)MathF.Round(size * layer.Count);
            for (int i = 0; i < layer.Clouds.Count; i++)
            {
                layer.Clouds[i].Object.Active = i < shown;
                Appear(layer.Clouds[i], new(Chance.Range(view.X, view.XMax), Chance.Range(view.Y, view.YMax)));
            }
        }

        if (cloudSmokeList.Count > 0) return;
        Vector3 left = Corner(0, board.Height), right = Corner(board.Width, 0), up = Corner(board.Width, board.Height);
        foreach (Vector3 place in new[] { left, left with { Y = up.Y }, right with { Y = up.Y }, right })
        {
            SceneObject smoke = VFXMgr.PlayCloudSmokeEffect();
            smoke.Transform.SetParent(board.poolTransParent, keepWorld: false);
            smoke.Transform.LocalPosition = place;
            cloudSmokeList.Add(smoke);
        }

        Vector3 Corner(int x, int y) => board.poolTransParent.ToLocal(MapMgr.GetWorld(new(x, y)));
    }

    public static void ClearCloud()
    {
        if (!instance.Alive()) return;
        foreach (Layer layer in layers)
        {
            foreach (SpriteRenderer cloud in layer.Clouds) layer.Pool!.RecycleInstance(cloud.Object);
            layer.Clouds.Clear();
        }

        foreach (SceneObject smoke in cloudSmokeList) VFXMgr.RecycleVFXInstance(smoke);
        cloudSmokeList.Clear();
        instance.Enabled = false;
    }

    protected override void Update()
    {
        Rect view = View;
        foreach (Layer layer in layers)
        {
            float step = layer.Step * Clock.Delta * UsualFrames;
            foreach (SpriteRenderer cloud in layer.Clouds)
            {
                Vector3 place = cloud.Transform.Position + new Vector3(step, step, 0);
                cloud.Transform.Position = place;
                // They come and go at the very edges of what the camera can see: half a cloud must not vanish there.
                float inside = MathF.Min(MathF.Min(place.X - view.X, view.XMax - place.X), MathF.Min(place.Y - view.Y, view.YMax - place.Y));
                cloud.TintOverride = Color.White with { A = Math.Clamp(inside / FadingWay, 0, 1) };
                if (place.X < view.XMax + Margin && place.Y < view.YMax + Margin) continue;
                bool below = Chance.Value < 0.5f;
                Appear(cloud,
                    below ? new(Chance.Range(view.X, view.XMax) - Margin, view.Y - Margin) : new(view.X - Margin, Chance.Range(view.Y, view.YMax) - Margin));
            }
        }
    }

    static void EventCameraMoveHandler(Vector3 way)
    {
        foreach (Layer layer in layers)
            foreach (SpriteRenderer cloud in layer.Clouds) cloud.Transform.Position += way * layer.Drag;
    }

    static void Appear(SpriteRenderer cloud, Vector2 place)
    {
        cloud.Sprite = ResMgr.Load<Sprite>($"Cloud__{Chance.Range(FirstPicture, LastPicture + 1)}");
        cloud.Transform.Position = new(place, 0);
    }

    /// <param name="Step">Units that a cloud drifts in a usual frame.</param>
    /// <param name="Drag">Share of the camera's way that it goes along.</param>
    sealed record Layer(string Template, int Count, float Step, float Drag)
    {
        public List<SpriteRenderer> Clouds { get; } = new(Count);
        public SceneObjectPool? Pool { get; set; }
    }
}

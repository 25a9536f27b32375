using System.Numerics;
using Vantor.Content.Levels;
using Vantor.Content.Player;
using Vantor.Content.Session;
using Vantor.Content.Weapons;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Parameters;
using Vantor.Targets;

namespace Vantor.Gallery;

/// <summary>A place with agents in it, and at its origin a player who can shoot them and can't be killed.</summary>
internal abstract class AgentsLevel : Level
{
    protected static Transform Player => Scenes.FindByTag(Tags.Player)!.Transform;

    /// <summary>Adds a stand whose agent faces the player at first.</summary>
    /// <param name="beginLife">What a mode would do with the agent before each use.</param>
    protected static AgentStand Show<T>(SceneBuilder scene, string name, T template, Vector3 place, Action<T> beginLife) where T : Component =>
        scene.Add<AgentStand>(name, stand =>
        {
            stand.Transform.SetPositionAndRotation(place, Rotation.LookRotation(-place.Flattened()));
            (stand._template, stand._beginLife) = (template.Object, agent => beginLife(agent.Get<T>()!));
        });

    protected abstract void AddPlaceAndAgents(SceneBuilder scene);

    protected sealed override void Build(SceneBuilder scene)
    {
        scene.Add<SingletonParameters>("Request", request => request._parameters.weapons = [WeaponRecords.Rifle()]);
        scene.AddMenuController();
        scene.Add<AudioMixerManager>("Mixer");
        scene.AddPlayer(feet: default, direction: Vector3.UnitZ, static player => player._infiniteHealth = true);
        scene.Add<ActiveTargetDetector>("Active target");
        scene.AddAimHud();
        scene.AddHitEffects();
        HitHud.Add(scene.Canvas("Hits"));
        AddPlaceAndAgents(scene);
    }
}

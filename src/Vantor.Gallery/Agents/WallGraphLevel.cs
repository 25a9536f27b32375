/*
 * Puts six targets in front of the wall, each moving inside the frame of one shared pivot. The
 * pivot and its frame are made first, because each target's Init takes the pivot's transform along
 * with its movement settings.
 */
using System.Numerics;
using Vantor.Content.Agents;
using Vantor.Content.Places;
using Vantor.Engine;
using Vantor.Parameters;

namespace Vantor.Gallery;

/// <summary>Tiles, disks and spheres that slide over a wall, turn sharply or smoothly, and bounce off each other and the frame.</summary>
internal sealed class WallGraphLevel : AgentsLevel
{
    /// <summary>
    /// The plane of play has no depth and lies 0.5 in front of the wall; the frame and the start
    /// places both derive from it.
    /// </summary>
    public static readonly Bounds Area = new(new(0, 4, TargetWall.Distance - 0.5f), new(14, 6, 0));

    public override string Name => "Gallery agents on a wall";

    protected override void AddPlaceAndAgents(SceneBuilder scene)
    {
        TargetWall.Add(scene);
        var pivot = scene.Add("Wall pivot");
        pivot.Transform.Position = Area.Center;
        pivot.AddWallFrame(new(Area.Size.X, Area.Size.Y));
        for (var i = 0; i < 6; i++)
        {
            // Shapes run 0, 1, 2, 0, 1, 2 and the first three turn smoothly, so each shape appears
            // once smooth and once sharp.
            var info = new SingletonParameters.TargetInfo
            {
                targetShapeID = i % 3, sphereSizeInput = 0.8f, targetHP = 1, targetMoveSpeed = 3, targetAirAcceleration = 8,
                canCollideWithTargets = true, canCollideWithExit = true, smoothTurning = i < 3, rotationSpeed = 2,
                minDirectionResetTimer = 0.8f, maxDirectionResetTimer = 2.5f, minDeviationAngle = 30, maxDeviationAngle = 150, allowMirrorDeviation = true,
            };
            // Starts are two apart, x from -5 to 5, with y going -1, 1, -1 and so on round the
            // centre.
            Show(scene, $"Target {i + 1}", WallTemplates.Target.Value, Area.Center + new Vector3(i * 2 - 5, i % 2 * 2 - 1, 0),
                target => target.Init(info, new SingletonParameters.LevelInfo { timeAlive = 0 }, pivot.Transform)).Transform.Rotation = Quaternion.Identity;
        }
    }
}

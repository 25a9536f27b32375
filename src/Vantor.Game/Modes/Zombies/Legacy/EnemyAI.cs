/*
 * Picks what the enemy does from its distance to the player, anew at each update. OnUpdate chooses
 * between Chase, which steers the navigation agent, and Attack, which turns the enemy directly and
 * starts the timed Strike. The public animation methods are called from outside: they set flags,
 * fire an animator trigger and stop the agent from moving the enemy, except for the crawl, which
 * lets it move again. Any one of the three death flags bars chasing and attacking.
 */
using Vantor.Damage;

namespace Vantor.Modes;

/// <summary>
/// The enemy from before behaviour trees: it walks after the player from afar, runs when nearer, and within reach hurts the
/// <see cref="PlayerHealth"/>. Clips and scenes tell it of hits and of its death.
/// </summary>
public sealed class EnemyAI : Component
{
    /// <summary>
    /// Seconds from the start of a strike to its damage.
    /// </summary>
    private const float WindUp = 0.15f;

    [Authored] public float walkDistance = 25, attackDistance = 2.5f;
    [Authored] public float turnSpeed = 30;
    [Authored] public float damageAmount = 25;
    [Authored] public float attackTime = 1.1f; // seconds from a blow to the next wind-up

    public Transform? target;
    public bool canAttack = true;
    public bool isDeadHeadHit, isDeadBodyLegHit, isDeadCrawlHit;
    public bool isHitRightBody, isHitLeftBody, isHitCenterBody, isHitRightLeg, isHitLeftLeg, isHitCrawl;

    private NavigationAgent _agent = null!;
    private Animator _animator = null!;

    private bool IsDead => isDeadHeadHit || isDeadBodyLegHit || isDeadCrawlHit;

    /// <summary>
    /// The field's own name is also the animator trigger, here and in the methods below, so
    /// renaming such a field changes the trigger that is fired.
    /// </summary>
    public void EnemyDeadHeadAnim() => Halt(out isDeadHeadHit, nameof(isDeadHeadHit));
    public void EnemyDeadBodyLegAnim() => Halt(out isDeadBodyLegHit, nameof(isDeadBodyLegHit));
    public void EnemyDeadCrawlAnim() => Halt(out isDeadCrawlHit, nameof(isDeadCrawlHit));
    public void EnemyHitRightBodyAnim() => Halt(out isHitRightBody, nameof(isHitRightBody));
    public void EnemyHitLeftBodyAnim() => Halt(out isHitLeftBody, nameof(isHitLeftBody));
    public void EnemyHitCenterBodyAnim() => Halt(out isHitCenterBody, nameof(isHitCenterBody));
    public void EnemyHitRightLegAnim() => Halt(out isHitRightLeg, nameof(isHitRightLeg));
    public void EnemyHitLeftLegAnim() => Halt(out isHitLeftLeg, nameof(isHitLeftLeg));

    /// <summary>With both legs gone it crawls on.</summary>
    public void EnemyHitCrawlAnim()
    {
        // Undoes the stop that Halt made for an earlier hit.
        isHitLeftLeg = isHitRightLeg = _agent.UpdatesPosition = true;
        _animator.SetTrigger("isCrawling");
    }

    protected override void OnStarted() =>
        (target, _agent, _animator) = (Scenes.FindByTag(Tags.Player)?.Transform, this.Require<NavigationAgent>(), this.Require<Animator>());

    protected override void OnUpdate()
    {
        // OnStarted may find no player, and one that was found may be gone later; the enemy then
        // keeps its last state.
        if (!target.IsAlive()) return;
        var distance = Vector3.Distance(target.Position, Transform.Position);
        // With the default distances it walks at 30, runs at 10 and attacks at 2.
        if (!IsDead && distance > walkDistance) Chase(target.Position, isRunning: false);
        else if (!IsDead && distance > attackDistance && distance < walkDistance) Chase(target.Position, isRunning: true);
        else if (!IsDead && distance <= attackDistance) Attack(target.Position);
        else if (PlayerHealth.singleton is { isDead: true }) DisableEnemy();
    }

    private void Chase(Vector3 player, bool isRunning)
    {
        _agent.UpdatesPosition = _agent.UpdatesRotation = true;
        _agent.Destination = player;
        if (!isRunning) _animator.SetBool("isIdle", false);
        Show(walks: !isRunning, runs: isRunning);
    }

    private void Attack(Vector3 player)
    {
        var way = (player - Transform.Position).Flattened();
        // A player straight above or below gives no direction to look in. Otherwise turnSpeed
        // times the frame time is the share of the remaining turn made now: 30 at 0.02 seconds
        // gives 0.6, and from 1/30 of a second on it turns all the way at once.
        if (way != Vector3.Zero)
            Transform.Rotation = Quaternion.Slerp(Transform.Rotation, Rotation.LookRotation(way), Maths.Clamp01(turnSpeed * Time.Delta));
        Show(attacks: true);
        if (canAttack) StartStep(Strike());
    }

    private IEnumerator<Wait> Strike()
    {
        // Stays false through both waits, so that the Attack calls of the frames between start no
        // second strike. With the defaults, blows fall about 1.25 seconds apart, 1.1 plus the
        // wind-up of 0.15.
        canAttack = false;
        yield return Wait.Seconds(WindUp);
        PlayerHealth.singleton.OrNone()?.DamagePlayer(damageAmount);
        yield return Wait.Seconds(attackTime);
        canAttack = true;
    }

    private void DisableEnemy()
    {
        canAttack = false;
        Show();
    }

    /// <summary>
    /// Sets all three, so a state that is left out is switched off, and a call without arguments
    /// clears them.
    /// </summary>
    private void Show(bool walks = false, bool runs = false, bool attacks = false)
    {
        _animator.SetBool("isWalking", walks);
        _animator.SetBool("isRunning", runs);
        _animator.SetBool("isAttacking", attacks);
    }

    /// <summary>
    /// A living enemy gets its movement back from the next Chase; a dead one does not, since
    /// OnUpdate no longer gets there.
    /// </summary>
    private void Halt(out bool flag, string trigger)
    {
        (flag, _agent.UpdatesPosition) = (true, false);
        _animator.SetTrigger(trigger);
    }
}

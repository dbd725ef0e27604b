/*
 * Gives a character health and power back whenever live is called, using two independent
 * deadlines. A late call brings one portion, not the missed ones.
 */
import { attributes } from '../characters/attributes.ts';
import type { Character } from '../world/beings/characters.ts';
import { addPower, resourceOf } from './resources.ts';

/** Milliseconds in which a character regains a tenth of the health outside fights. */
const HEALTH_INTERVAL_MS = 1500;
const POWER_INTERVAL_MS = 1000;

/** Restores a character's health and power over time. */
export class Recovery {
  private nextBreath = 0;
  private nextPower = 0;

  constructor(private readonly character: Character) {}

  live(now: number): void {
    const { character } = this;
    const isFighting = character.fight.isOn(now);
    // Each call during a fight or death moves the deadline, so healing starts only a full interval
    // after the last such call.
    if (isFighting || character.isDead) this.nextBreath = now + HEALTH_INTERVAL_MS;
    if (!isFighting) character.fight.forgetEnemies();
    if (character.isDead) return;
    if (now >= this.nextPower) {
      this.nextPower = now + POWER_INTERVAL_MS;
      const { fighting, resting } = resourceOf(character);
      addPower(character, isFighting ? fighting : resting);
    }
    if (now < this.nextBreath) return;
    this.nextBreath = now + HEALTH_INTERVAL_MS;
    const { hp, maxHp } = character;
    // Rounded up: a maximum of 105 gives 11, and 100 becomes 105, not 111.
    const health = Math.min(maxHp, hp + Math.ceil(maxHp / 10));
    if (hp < maxHp) character.change(attributes({ net_currHp: health }));
  }
}

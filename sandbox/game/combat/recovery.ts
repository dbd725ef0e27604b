import { attributes } from '../characters/attributes.ts';
import type { Character } from '../world/beings/characters.ts';
import { addPower, resourceOf } from './resources.ts';

/** Milliseconds in which a tenth of the health comes back to whoever rests. */
const BREATH = 1500;
const POWER = 1000;

/** What comes back by itself. */
export class Recovery {
  private nextBreath = 0;
  private nextPower = 0;

  constructor(private readonly character: Character) {}

  live(now: number): void {
    const { character } = this;
    const isFighting = character.fight.isOn(now);
    if (isFighting || character.isDead) this.nextBreath = now + BREATH;
    if (!isFighting) character.fight.forget();
    if (character.isDead) return;
    if (now >= this.nextPower) {
      this.nextPower = now + POWER;
      const { fighting, resting } = resourceOf(character);
      addPower(character, isFighting ? fighting : resting);
    }
    if (now < this.nextBreath) return;
    this.nextBreath = now + BREATH;
    const { hp, maxHp } = character;
    const health = Math.min(maxHp, hp + Math.ceil(maxHp / 10));
    if (hp < maxHp) character.change(attributes({ net_currHp: health }));
  }
}

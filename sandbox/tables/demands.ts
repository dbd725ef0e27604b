import { ItemIndex } from '../../src/core/constants/codes.ts';
import { fitsVocation } from '../../src/items/model/wearing.ts';
import { staminaFor, strengthOf } from '../game/combat/rules.ts';
import { vocations } from './characters.ts';
import { basicsOf, GearQuality, gearLevelAt } from './gear.ts';
import { kinds } from './gear-kinds.ts';

/** Places of a worn set on which clothes and jewels belong. */
const WORN = Array.from({ length: 14 }, (_, i) => i + 2);

/** What somebody of a level brings who wears what most do. */
function basicsAt(lv: number, vocation: number): { stamina: number; armor: number } {
  const worn = WORN.flatMap((place) => {
    const kind = kinds.find((one) => one.place.includes(place) && fitsVocation({ row: one }, vocation));
    return kind
      ? basicsOf({ set: ItemIndex.bodyEquip1, lv: gearLevelAt(lv), quality: GearQuality.UNCOMMON, kind }).main
      : [];
  });
  const sum = (name: string) => worn.reduce((all, [id, value]) => (id === name ? all + value : all), 0);
  return { stamina: staminaFor(strengthOf(vocation, lv).maxHp + sum('hpVal')), armor: sum('defenseVal') };
}

/** What is asked for at a level: of none of the classes more than it can have. */
export function demandAt(lv: number): ReturnType<typeof basicsAt> {
  const all = vocations.map((_, i) => basicsAt(lv, i + 1));
  return {
    stamina: Math.min(...all.map(({ stamina }) => stamina)),
    armor: Math.min(...all.map(({ armor }) => armor)),
  };
}

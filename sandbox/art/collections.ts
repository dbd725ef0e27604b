import { createCanvas } from '@napi-rs/canvas';
import type { MaterialName } from '../../src/ui/kit/theme.ts';
import { darker, type Hex, lighter, mixColours, withAlpha } from './draw/colour.ts';
import { oval } from './draw/outline.ts';
import { fill } from './draw/paint.ts';
import { drawShape } from './icons/shapes.ts';
import { monster } from './monsters/monster.ts';
import { withoutShadow } from './rig/shadow.ts';
import { drawStill } from './rig/still.ts';

const [WIDTH, HEIGHT] = [1000, 440];
/** Height in pixels at which the exhibits stand. The name is written over the area below. */
const GROUND_Y = 270;

/** Exhibit in the picture: an item by its shape and material, or a monster by its name. */
type Exhibit = readonly [shape: string, material: MaterialName] | string;

interface Strip {
  /** Colours of the sky. */
  evening: readonly [above: Hex, below: Hex];
  /** Exhibits from left to right, the largest in the middle. */
  exhibits: readonly Exhibit[];
}

// biome-ignore format: a table, one strip to a line
const strips: Readonly<Record<string, Strip>> = {
  '01': { evening: ['#4a3a86', '#b98ad0'], exhibits: [['gauntlet', 'leather'], ['crested-helmet', 'steel'], ['breastplate', 'gold'], ['bordered-shield', 'ruby'], ['boots', 'leather']] },
  '02': { evening: ['#2c5a86', '#8fd0c4'], exhibits: ['bat_dusk', 'wolf_grey', 'ogre_hill', 'boar_moss', 'sprout_red'] },
  '03': { evening: ['#8a4a3c', '#f3bd74'], exhibits: [['pocket-bow', 'leather'], ['battle-axe', 'steel'], ['crossed-swords', 'gold'], ['wizard-staff', 'amethyst'], ['templar-shield', 'sapphire']] },
  '04': { evening: ['#2a6a5a', '#c2dc86'], exhibits: ['moth_night', 'stag_old', 'horned_brute'] },
  '05': { evening: ['#2f4f9a', '#9ac4f0'], exhibits: [['medal', 'steel'], ['trophy-cup', 'gold'], ['laurel-crown', 'leaf']] },
  '06': { evening: ['#2b2760', '#8f7ad0'], exhibits: [['round-star', 'sapphire'], ['round-star', 'gold'], ['round-star', 'ruby']] },
  '07': { evening: ['#6a3a6a', '#f0a890'], exhibits: [['secret-book', 'leather'], ['open-treasure-chest', 'gold'], ['card-pick', 'vellum']] },
};

/** Draws the background behind the name of a part of the collection, `01` to `07`. */
export function drawCollection(name: string): Buffer {
  const { evening, exhibits } = strips[name] ?? strips['01']!;
  const [above, below] = evening;
  const picture = createCanvas(WIDTH, HEIGHT);
  const g = picture.getContext('2d');
  const sky = g.createLinearGradient(0, 0, 0, GROUND_Y);
  sky.addColorStop(0, above);
  sky.addColorStop(1, below);
  g.fillStyle = sky;
  g.fillRect(0, 0, WIDTH, HEIGHT);
  for (const [r, strength] of [
    [230, 0.14],
    [176, 0.2],
    [126, 0.32],
  ] as const)
    fill(g, withAlpha('#fff4d6', strength), oval(WIDTH / 2, GROUND_Y - 104, r));
  const hills = [
    [GROUND_Y - 50, lighter(below, 0.1), 'Q160 -70 330 0T640 -10T1000 -30'],
    [GROUND_Y - 18, mixColours(below, above, 0.5), 'Q120 -46 300 -6T700 -14T1000 0'],
    [GROUND_Y + 8, mixColours(above, '#1d2050', 0.35), 'Q240 -34 500 -22T1000 0'],
  ] as const;
  for (const [y, colour, line] of hills) {
    g.save();
    g.translate(0, y);
    fill(g, lighter(colour, 0.25), `M0 0${line}V400H0Z`);
    g.translate(0, 5);
    fill(g, colour, `M0 0${line}V400H0Z`);
    g.restore();
  }
  const middle = (exhibits.length - 1) / 2;
  const places = exhibits.map((exhibit, i) => ({ exhibit, aside: i - middle }));
  for (const { exhibit, aside } of places.sort((a, b) => Math.abs(b.aside) - Math.abs(a.aside))) {
    const size = 208 - 34 * Math.abs(aside);
    g.save();
    g.translate(WIDTH / 2 + aside * (exhibits.length > 3 ? 172 : 214), GROUND_Y + 6 - 8 * Math.abs(aside));
    fill(g, withAlpha(darker(above, 0.6), 0.45), oval(4, 0, size * 0.44, size * 0.09));
    if (typeof exhibit === 'string') {
      const rig = withoutShadow(monster(exhibit));
      g.scale(size / Math.max(rig.size.height, 100), size / Math.max(rig.size.height, 100));
      drawStill(g, rig, 'idle');
    } else {
      const [shape, material] = exhibit;
      g.drawImage(drawShape({ shape, material }, Math.round(size)), -size / 2, -size);
    }
    g.restore();
  }
  return picture.toBuffer('image/png');
}

import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Column } from '../../ui/kit/box';
import { Plaque } from '../../ui/kit/showcase/plaque';
import { GROUND_HEIGHT } from '../../ui/kit/showcase/scenery';
import { Theatre } from '../../ui/kit/showcase/theatre';
import type { QualityId } from '../../ui/kit/theme';
import { UISpineComp } from '../../ui/model/ui-spine-comp';
import { creatureTable } from '../../world/things/tables';
import type { NextFloor } from './huanjing-manager';

const MAX_PER_ROW = 4;
/** Pixels between two figures, and between two rows. With many figures, all distances and sizes are smaller. */
const FIGURE_DISTANCE = 190;
const ROW_DISTANCE = 70;
const MAX_ROW_WIDTH = 580;
/** Scale of the figures compared with their size in the world. */
const BASE_FIGURE_SCALE = 1.5;

/** Distributes items over rows of up to four. Smaller rows come first, at the back. */
export function splitIntoRows<Item>(items: readonly Item[]): Item[][] {
  const rows = Array.from({ length: Math.ceil(items.length / MAX_PER_ROW) }, (_, i) =>
    items.slice(i * MAX_PER_ROW, (i + 1) * MAX_PER_ROW),
  );
  return rows.reverse().sort((a, b) => a.length - b.length);
}

/** Stage with the monsters of a floor. */
export class MonsterStage extends Column {
  readonly plaque = new Plaque();
  private readonly theatre = make(Theatre, { isOpen: true, style: { flexGrow: 1, flexBasis: 0 } });
  /** Scale that each figure would have with enough room. */
  private readonly figures = new Map<UISpineComp, number>();

  constructor(node?: Node) {
    super(node);
    this.grow = 1;
  }

  view = () => [this.theatre, this.plaque];

  onLoad(): void {
    this.theatre.onScale = () => this.scaleFigures();
  }

  set mood(mood: QualityId) {
    this.theatre.mood = mood;
  }

  show({ monsterArr, monsterScale }: NextFloor): void {
    for (const figure of this.figures.keys()) figure.destroy();
    this.figures.clear();
    const monsters = monsterArr.map((id, i) => ({
      model: creatureTable.get(id)?.resId ?? '',
      scale: Number(monsterScale[i]) || 1,
    }));
    const rows = splitIntoRows(monsters);
    const widest = Math.max(...rows.map(({ length }) => length), 1);
    const part = Math.min(1, MAX_ROW_WIDTH / (widest * FIGURE_DISTANCE));
    for (const [k, row] of rows.entries()) {
      for (const [i, { model, scale }] of row.entries()) {
        const figure = UISpineComp.create(this.theatre.easel);
        const x = (i - (row.length - 1) / 2) * FIGURE_DISTANCE * part;
        figure.node.position.set(x, 6 - (rows.length - 1 - k) * ROW_DISTANCE);
        this.figures.set(figure, scale * BASE_FIGURE_SCALE * part);
        figure.play(`monster/${model}`, 'idle', () => this.scaleFigures());
      }
    }
    this.scaleFigures();
  }

  /** Scales the figures so that none is taller than the picture. */
  private scaleFigures(): void {
    for (const [figure, wanted] of this.figures) {
      const { x, y } = figure.node;
      const room = this.theatre.node.height - GROUND_HEIGHT + y;
      const size = Math.min(wanted, room / figure.getWornHeight());
      figure.node.scale.set(x > 0 ? -size : size, size);
    }
  }
}

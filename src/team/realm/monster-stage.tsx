import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Column } from '../../ui/kit/box';
import { Plaque } from '../../ui/kit/showcase/plaque';
import { GROUND } from '../../ui/kit/showcase/scenery';
import { Theatre } from '../../ui/kit/showcase/theatre';
import type { QualityId } from '../../ui/kit/theme';
import { UISpineComp } from '../../ui/model/ui-spine-comp';
import { creatureTable } from '../../world/things/tables';
import type { NextFloor } from './huanjing-manager';

const ROW = 4;
/** Between two of them, and between two rows: with more of them all are smaller. */
const STEP = 190;
const BACK = 70;
const WIDE = 640;
/** Against their size in the world. */
const NEAR = 1.5;

/** The smallest row stands furthest back, and the first one of them in front. */
export function rowsOf<Item>(items: readonly Item[]): Item[][] {
  const rows = Array.from({ length: Math.ceil(items.length / ROW) }, (_, i) => items.slice(i * ROW, (i + 1) * ROW));
  return rows.reverse().sort((a, b) => a.length - b.length);
}

/** Whoever waits on a floor. */
export class MonsterStage extends Column {
  readonly plaque = new Plaque();
  private readonly theatre = make(Theatre, { isOpen: true, style: { flexGrow: 1, flexBasis: 0 } });
  /** How large each of them would be, if there were room. */
  private readonly figures = new Map<UISpineComp, number>();

  constructor(node?: Node) {
    super(node);
    this.grow = 1;
  }

  view = () => [this.theatre, this.plaque];

  onLoad(): void {
    this.theatre.onScale = () => this.fit();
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
    const rows = rowsOf(monsters);
    const widest = Math.max(...rows.map(({ length }) => length), 1);
    const part = Math.min(1, WIDE / (widest * STEP));
    for (const [k, row] of rows.entries()) {
      for (const [i, { model, scale }] of row.entries()) {
        const figure = UISpineComp.create(this.theatre.easel);
        const x = (i - (row.length - 1) / 2) * STEP * part;
        figure.node.position.set(x, 6 - (rows.length - 1 - k) * BACK);
        this.figures.set(figure, scale * NEAR * part);
        figure.play(`monster/${model}`, 'idle', () => this.fit());
      }
    }
    this.fit();
  }

  /** Giants are no larger than the picture. */
  private fit(): void {
    for (const [figure, wanted] of this.figures) {
      const { x, y } = figure.node;
      const room = this.theatre.node.height - GROUND + y;
      const size = Math.min(wanted, room / figure.getWornHeight());
      figure.node.scale.set(x > 0 ? -size : size, size);
    }
  }
}

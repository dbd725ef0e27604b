import type { Child } from '../../engine/component';
import { make } from '../../engine/make';
import { move, stopMotions } from '../../engine/motion';
import { Node } from '../../engine/node';
import { motion } from '../../ui/kit/appear';
import { type Drawing, fade, rect } from '../../ui/kit/art/drawing';
import { Box, Column, Row, whole } from '../../ui/kit/box';
import { Chip } from '../../ui/kit/chip';
import { RulesButton } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { Painting } from '../../ui/kit/painting';
import { Scene } from '../../ui/kit/scene';
import { UISpineComp } from '../../ui/model/ui-spine-comp';
import { HEIGHT, WIDTH } from '../places/place';
import { paintingOf } from '../places/places';
import { ClearAllButton } from '../sweeps/clear-all-button';
import { fubenBossTable } from '../tables';
import { bossesInSight } from './bosses-in-sight';
import type { Offer } from './offers';

/** From the middle of the lower edge: where they stand, how high they may be, and to which side they look. */
const spots = [
  { x: -200, up: 56, height: 176, side: 1 },
  { x: 0, up: 32, height: 236, side: 1 },
  { x: 200, up: 56, height: 176, side: -1 },
] as const;
/** In higher windows they are larger, up to so much. */
const LARGEST = 1.15;
const FADE = 0.16;
const SMALL = 0.86;

/** Behind the name, whatever is painted there. */
const dusk = (width: number, height: number): Drawing => [
  { d: rect(0, 0, width, height), fill: fade(0, height, '#141A35CC', '#141A3599', '#141A3500') },
];

/** A place as it looks when one comes to its gate, with those who wait behind it. */
export class PlaceWindow extends Column {
  onRules?: () => void;
  /** One of those who wait there was touched. */
  onBoss?: (id: string) => void;
  /** What stands in its upper left corner. */
  corner?: Child;
  private readonly btnClearAll = make(ClearAllButton, { visible: false, style: { top: 110 } });
  private readonly ground = make(Box, { style: whole });
  private readonly figures = new Node('figures');
  private readonly txtName = make(Label, { name: 'txtName', look: 'title', color: '#FFF6E0' });
  private readonly level = new Chip();
  private readonly bosses = spots.map(() => UISpineComp.create());
  private painting?: Scene;
  private shown = '';
  private inSight: readonly (string | undefined)[] = [];

  view = () => {
    const stage = make(Box, { style: whole });
    stage.node.addChild(this.figures);
    // The last one stands in front of the others.
    for (const i of [0, 2, 1]) this.figures.addChild(this.bosses[i]!.node);
    return [
      this.ground,
      stage,
      <Painting makeDrawing={dusk} style={{ position: 'absolute', left: 4, right: 4, top: 4, height: 104 }} />,
      <Row gap={14} justify="center" style={{ position: 'absolute', left: 76, right: 76, top: 14, height: 52 }}>
        {[this.txtName, this.level]}
      </Row>,
      this.onBoss && this.makeTouchables(),
      <RulesButton side={{ right: 14 }} onTap={() => this.onRules?.()} />,
      <Column gap={4} style={{ position: 'absolute', left: 10, top: 14 }}>
        {this.corner}
      </Column>,
      this.btnClearAll,
    ];
  };

  set canClearAll(canClearAll: boolean) {
    this.btnClearAll.visible = canClearAll;
  }

  show({ row, lv }: Offer): void {
    this.txtName.text = row.name;
    this.level.text = `Lv ${lv}`;
    if (row.id === this.shown) return;
    this.shown = row.id;
    this.paint(row.id);
    this.inSight = bossesInSight(row.boss);
    for (const [i, boss] of this.bosses.entries()) this.place(boss, this.inSight[i], spots[i]!);
  }

  override onResize(width: number, height: number): void {
    const scale = width / WIDTH;
    this.figures.position.set(width / 2, height);
    const growth = Math.min(LARGEST, Math.max(1, height / scale / HEIGHT));
    this.figures.scale.set(scale * growth);
    // The window isn't wider for that.
    for (const [i, { node }] of this.bosses.entries()) node.x = spots[i]!.x / growth;
  }

  private makeTouchables() {
    return (
      <Row style={{ position: 'absolute', left: 76, right: 76, bottom: 20, height: spots[1].height }}>
        {spots.map((_, i) => (
          <Box
            name={`boss${i}`}
            style={{ flexGrow: 1, alignSelf: 'stretch' }}
            onTap={() => this.inSight[i] && this.onBoss?.(this.inSight[i])}
          />
        ))}
      </Row>
    );
  }

  /** Over the one before, until nothing of that is seen any more. */
  private paint(mapId: string): void {
    const before = this.painting;
    const painting = make(Scene, { makeDrawing: paintingOf(mapId) });
    this.painting = painting;
    if (!before || motion.isReduced) {
      this.ground.refill(painting);
      return;
    }
    this.ground.node.addChild(painting.node);
    painting.node.alpha = 0;
    move(painting.node, painting)
      .to(FADE, { alpha: 1 })
      .call(() => before.destroy())
      .start();
  }

  private place(boss: UISpineComp, id: string | undefined, { up, height, side }: (typeof spots)[number]): void {
    const row = fubenBossTable.get(id ?? '');
    const { node } = boss;
    boss.visible = false;
    if (!row) return;
    node.y = -up;
    boss.play(`monster/${row.model}`, 'idle', () => {
      boss.visible = true;
      const scale = Math.min(height / boss.getModelHeight(), 2) * (row.scale || 1);
      stopMotions(boss);
      node.scale.set(side * scale, scale);
      if (motion.isReduced) return;
      node.scale.set(side * scale * SMALL, scale * SMALL);
      move(node.scale, boss)
        .to(0.24, { x: side * scale, y: scale }, 'backOut')
        .start();
    });
  }
}

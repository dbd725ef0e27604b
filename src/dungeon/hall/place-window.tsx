import type { Child } from '../../engine/component';
import { make } from '../../engine/make';
import { animate, stopMotions } from '../../engine/motion';
import { Node } from '../../engine/node';
import { motion } from '../../ui/kit/appear';
import { type Drawing, rect, verticalGradient } from '../../ui/kit/art/drawing';
import { Box, Column, fillParent, Row } from '../../ui/kit/box';
import { Chip } from '../../ui/kit/chip';
import { RulesButton } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { Painting } from '../../ui/kit/painting';
import { Scene } from '../../ui/kit/scene';
import { UISpineComp } from '../../ui/model/ui-spine-comp';
import { PAINTING_HEIGHT, PAINTING_WIDTH } from '../places/painting';
import { paintingRenderer } from '../places/painting-renderer';
import { ClearAllButton } from '../sweeps/clear-all-button';
import { fubenBossTable } from '../tables';
import { bossesInSight } from './bosses-in-sight';
import type { DungeonOffer } from './offers';

/**
 * Positions of the bosses, measured from the middle of the lower edge, with their largest height and the side to which
 * they look.
 */
const bossPositions = [
  { x: -200, up: 56, height: 176, side: 1 },
  { x: 0, up: 32, height: 236, side: 1 },
  { x: 200, up: 56, height: 176, side: -1 },
] as const;
/** Largest factor by which bosses grow if the window is high. */
const MAX_BOSS_SCALE = 1.15;
const BOSS_FADE_SECONDS = 0.16;
const BOSS_APPEAR_SCALE = 0.86;

/** Draws the shade behind the dungeon's name, so that the name is legible on every painting. */
const makeNameShade = (width: number, height: number): Drawing => [
  { d: rect(0, 0, width, height), fill: verticalGradient(0, height, '#141A35CC', '#141A3599', '#141A3500') },
];

/** Large picture of the chosen dungeon in the hall, with its name and bosses. */
export class PlaceWindow extends Column {
  onRules?: () => void;
  /** Called with the id of a boss that was tapped. */
  onBoss?: (id: string) => void;
  /** Child in the upper left corner. */
  corner?: Child;
  private readonly btnClearAll = make(ClearAllButton, { visible: false, style: { top: 110 } });
  private readonly ground = make(Box, { style: fillParent });
  private readonly figures = new Node('figures');
  private readonly txtName = make(Label, { name: 'txtName', look: 'title', color: '#FFF6E0' });
  private readonly level = new Chip();
  private readonly bosses = bossPositions.map(() => UISpineComp.create());
  private painting?: Scene;
  private shown = '';
  private inSight: readonly (string | undefined)[] = [];

  view = () => {
    const stage = make(Box, { style: fillParent });
    stage.node.addChild(this.figures);
    // The last boss of the dungeon stands in front of the others.
    for (const i of [0, 2, 1]) this.figures.addChild(this.bosses[i]!.node);
    return [
      this.ground,
      stage,
      <Painting makeDrawing={makeNameShade} style={{ position: 'absolute', left: 4, right: 4, top: 4, height: 104 }} />,
      <Row gap={14} justify="center" style={{ position: 'absolute', left: 76, right: 76, top: 14, height: 52 }}>
        {[this.txtName, this.level]}
      </Row>,
      this.onBoss && this.makeBossButtons(),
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

  show({ row, lv }: DungeonOffer): void {
    this.txtName.text = row.name;
    this.level.text = `Lv ${lv}`;
    if (row.id === this.shown) return;
    this.shown = row.id;
    this.showPainting(row.id);
    this.inSight = bossesInSight(row.boss);
    for (const [i, boss] of this.bosses.entries()) this.showBoss(boss, this.inSight[i], bossPositions[i]!);
  }

  override onResize(width: number, height: number): void {
    const scale = width / PAINTING_WIDTH;
    this.figures.position.set(width / 2, height);
    const growth = Math.min(MAX_BOSS_SCALE, Math.max(1, height / scale / PAINTING_HEIGHT));
    this.figures.scale.set(scale * growth);
    // The window is as wide as before, so the distances between the bosses don't grow.
    for (const [i, { node }] of this.bosses.entries()) node.x = bossPositions[i]!.x / growth;
  }

  private makeBossButtons() {
    return (
      <Row style={{ position: 'absolute', left: 76, right: 76, bottom: 20, height: bossPositions[1].height }}>
        {bossPositions.map((_, i) => (
          <Box
            name={`boss${i}`}
            style={{ flexGrow: 1, alignSelf: 'stretch' }}
            onTap={() => this.inSight[i] && this.onBoss?.(this.inSight[i])}
          />
        ))}
      </Row>
    );
  }

  /** Fades the new painting in over the old one, which is destroyed afterwards. */
  private showPainting(mapId: string): void {
    const before = this.painting;
    const painting = make(Scene, { makeDrawing: paintingRenderer(mapId) });
    this.painting = painting;
    if (!before || motion.isReduced) {
      this.ground.replaceChildren(painting);
      return;
    }
    this.ground.node.addChild(painting.node);
    painting.node.alpha = 0;
    animate(painting.node, painting)
      .to(BOSS_FADE_SECONDS, { alpha: 1 })
      .call(() => before.destroy())
      .start();
  }

  private showBoss(
    boss: UISpineComp,
    id: string | undefined,
    { up, height, side }: (typeof bossPositions)[number],
  ): void {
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
      node.scale.set(side * scale * BOSS_APPEAR_SCALE, scale * BOSS_APPEAR_SCALE);
      animate(node.scale, boss)
        .to(0.24, { x: side * scale, y: scale }, 'backOut')
        .start();
    });
  }
}

import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { swell } from '../../ui/kit/animations';
import { Box, Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Icon, SkinPicture } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { LongList } from '../../ui/kit/long-list';
import { Seal } from '../../ui/kit/seal';
import { textColor } from '../../ui/kit/theme';
import { creatureTable } from '../../world/things/tables';
import { makeBossHead } from '../boss-head';
import './skins';

export interface RunBoss {
  /** Id of the boss in the table of monsters. */
  id: string;
  isDead: boolean;
  /** Whether the reward for the first kill can be claimed. */
  hasReward?: boolean;
}

const PORTRAIT_SIZE = 66;
const ROW_HEIGHT = 72;
/**
 * Number of rows that fit. If there are more, the last visible one is cut in half, so that players see that the list
 * scrolls.
 */
const MAX_ROWS = 7;
const TOP_PADDING = 6;
const { title, muted } = textColor.ink;

interface BossRowProps {
  boss: RunBoss;
  onGo: () => void;
  onDrops?: () => void;
}

const BossRow = ({ boss: { id, isDead, hasReward }, onGo, onDrops }: BossRowProps) => {
  const { name = id } = creatureTable.get(id) ?? {};
  return (
    <Row gap={12} style={{ height: ROW_HEIGHT, flexShrink: 0 }}>
      <Row justify="center" style={{ width: PORTRAIT_SIZE }}>
        {makeBossHead(id, PORTRAIT_SIZE, isDead)}
        {isDead && <Icon name="dead" icon="done" size={44} style={{ position: 'absolute' }} />}
      </Row>
      <Row grow={1}>
        <Label look="heavy" color={isDead ? muted : title} text={name} fit />
      </Row>
      {onDrops && (
        <Row name="btnDrops" justify="center" style={{ width: 48, height: 60 }} onTap={onDrops}>
          <Icon icon="chestClosed" size={44} />
          {hasReward && <Seal count={0} />}
        </Row>
      )}
      {isDead ? (
        <Box style={{ width: 108 }} />
      ) : (
        <Button
          name="btnGo"
          text="> Go <"
          look="primary"
          size="small"
          style={{ width: 108, paddingHorizontal: 4 }}
          onTap={onGo}
        />
      )}
    </Row>
  );
};

/**
 * List of the bosses in a run. Each row leads to the boss and to its drops. Folded, the list has only the next boss.
 */
export class BossList extends Column {
  onGo?: (id: string) => void;
  /** Called to show what a boss drops. Without it the rows have no button for that. */
  onDrops?: (id: string) => void;
  private readonly rows = new Column();
  /** Shows the rows if there are more than fit. Extends to the edge of the plate. */
  private readonly longRows = make(LongList, {
    longest: (MAX_ROWS - 0.5) * ROW_HEIGHT,
    ground: 'ink',
    style: { marginTop: -TOP_PADDING },
    contentStyle: { paddingTop: TOP_PADDING },
  });
  private readonly arrow = make(SkinPicture, { skin: 'unfold', tint: muted });
  /** Red dot for a reward of a boss whose row is hidden. */
  private readonly seal = make(Seal, { right: -34, top: -5, visible: false });
  private readonly btnFold = make(Row, {
    name: 'btnFold',
    justify: 'center',
    style: { height: 30, marginBottom: 2 },
    children: <Box>{[this.arrow, this.seal]}</Box>,
  });
  private all: readonly RunBoss[] = [];
  private isOpen = false;

  constructor(node?: Node) {
    super(node);
    this.skin = 'plateGold';
    this.style = { width: 440, paddingHorizontal: 12, paddingTop: TOP_PADDING };
    this.node.blocksTouch = true;
    this.btnFold.onTap = () => this.setUnfolded(!this.isOpen);
    this.append([this.rows, this.longRows, this.btnFold]);
  }

  set bosses(bosses: readonly RunBoss[]) {
    this.all = bosses;
    this.btnFold.visible = bosses.length > 1;
    this.setUnfolded(this.isOpen);
  }

  /** Points out the button that leads to the next boss. */
  highlightGoButton(): void {
    const button = this.node.getChildByLabel('btnGo', true);
    if (button) swell(button);
  }

  setUnfolded(isOpen: boolean): void {
    this.isOpen = isOpen;
    this.arrow.skin = isOpen ? 'fold' : 'unfold';
    const next = this.all.find(({ isDead }) => !isDead) ?? this.all.at(-1);
    const shown = isOpen ? this.all : this.all.filter((boss) => boss === next);
    this.seal.visible = this.all.some((boss) => boss.hasReward && !shown.includes(boss));
    const rows = shown.map((boss) => (
      <BossRow
        boss={boss}
        onGo={() => this.onGo?.(boss.id)}
        onDrops={this.onDrops && (() => this.onDrops?.(boss.id))}
      />
    ));
    const isLong = rows.length > MAX_ROWS;
    this.longRows.visible = isLong;
    this.rows.replaceChildren(!isLong && rows);
    this.longRows.replaceChildren(isLong && rows);
  }
}

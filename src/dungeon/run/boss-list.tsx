import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Box, Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { swell } from '../../ui/kit/gestures';
import { Icon, SkinPicture } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { LongList } from '../../ui/kit/long-list';
import { Seal } from '../../ui/kit/seal';
import { textColor } from '../../ui/kit/theme';
import { creatureTable } from '../../world/things/tables';
import { makeBossHead } from '../boss-head';
import './skins';

export interface RunBoss {
  /** His row in the table of monsters. */
  id: string;
  isDead: boolean;
  /** The reward for the first victory over him waits to be claimed. */
  hasReward?: boolean;
}

const FACE = 66;
const HIGH = 72;
/** So many have room. Of more of them, half of the last one tells that they scroll. */
const MOST = 7;
const TOP = 6;
const { title, muted } = textColor.ink;

interface BossRowProps {
  boss: RunBoss;
  onGo: () => void;
  onDrops?: () => void;
}

const BossRow = ({ boss: { id, isDead, hasReward }, onGo, onDrops }: BossRowProps) => {
  const { name = id } = creatureTable.get(id) ?? {};
  return (
    <Row gap={12} style={{ height: HIGH, flexShrink: 0 }}>
      <Row justify="center" style={{ width: FACE }}>
        {makeBossHead(id, FACE, isDead)}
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

/** Who comes next, with the way to him and what he leaves. Unfolded it shows all of them. */
export class BossList extends Column {
  onGo?: (id: string) => void;
  /** Without it nobody can see what they leave. */
  onDrops?: (id: string) => void;
  private readonly rows = new Column();
  /** For more than have room. It reaches to the edge of the plate, and no further. */
  private readonly longRows = make(LongList, {
    longest: (MOST - 0.5) * HIGH,
    ground: 'ink',
    style: { marginTop: -TOP },
    contentStyle: { paddingTop: TOP },
  });
  private readonly arrow = make(SkinPicture, { skin: 'unfold', tint: muted });
  /** Something waits on a boss who isn't seen. */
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
    this.style = { width: 440, paddingHorizontal: 12, paddingTop: TOP };
    this.node.blocksTouch = true;
    this.btnFold.onTap = () => this.fold(!this.isOpen);
    this.append([this.rows, this.longRows, this.btnFold]);
  }

  set bosses(bosses: readonly RunBoss[]) {
    this.all = bosses;
    this.btnFold.visible = bosses.length > 1;
    this.fold(this.isOpen);
  }

  /** Here is the way to whoever comes next. */
  beckon(): void {
    const button = this.node.getChildByLabel('btnGo', true);
    if (button) swell(button);
  }

  fold(isOpen: boolean): void {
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
    const isLong = rows.length > MOST;
    this.longRows.visible = isLong;
    this.rows.refill(!isLong && rows);
    this.longRows.refill(isLong && rows);
  }
}

import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { ScrollView } from '../../engine/scroll/scroll-view';
import { Box, Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { swell } from '../../ui/kit/gestures';
import { Icon, SkinPicture } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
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
/** Of more than so many the last ones are scrolled to. */
const MOST = 7;
/** Round what scrolls, for dots. */
const EDGE = 6;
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
        {hasReward && <Seal count={0} />}
      </Row>
      <Row grow={1}>
        <Label look="heavy" color={isDead ? muted : title} text={name} fit />
      </Row>
      {onDrops && (
        <Row name="btnDrops" justify="center" style={{ width: 48, height: 60 }} onTap={onDrops}>
          <Icon icon="chestClosed" size={44} />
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
    this.style = { width: 440, paddingHorizontal: 12, paddingTop: 6 };
    this.node.blocksTouch = true;
    this.btnFold.onTap = () => this.fold(!this.isOpen);
    this.append([this.rows, this.btnFold]);
  }

  set bosses(bosses: readonly RunBoss[]) {
    this.all = bosses;
    this.btnFold.visible = bosses.length > 1;
    this.fold(this.isOpen);
  }

  /** Here is the way to whoever comes next. */
  beckon(): void {
    const button = this.rows.node.getChildByLabel('btnGo', true);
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
    this.rows.refill(
      rows.length > MOST ? (
        <ScrollView style={{ height: (MOST - 0.5) * HIGH, margin: -EDGE }} contentStyle={{ padding: EDGE }}>
          {rows}
        </ScrollView>
      ) : (
        rows
      ),
    );
  }
}

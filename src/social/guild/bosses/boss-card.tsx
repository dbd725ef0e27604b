/*
 * Draws a boss as a card that can be tapped, from nothing but its props. Sky and portrait are
 * there in either case; the lock decides what stands below them, a label for a locked boss or the
 * damage bar with the small chest for an open one. The card keeps no state, so its owner has to
 * draw it again when the boss or the choice changes.
 */
import { DownLoadManager } from '../../../core/content/down-load-manager';
import { Image } from '../../../engine/pictures/image';
import { duskBackground } from '../../../ui/kit/art/dusk';
import { SlimBar } from '../../../ui/kit/bar';
import { Box, Column, Row } from '../../../ui/kit/box';
import { Icon } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { Scene } from '../../../ui/kit/scene';
import { textColor } from '../../../ui/kit/theme';
import { hasFallen } from './boss-checks';
import { type BossStatus, bossSkyQuality } from './boss-statuses';
import { SmallChest } from './small-chest';

export const BOSS_CARD_HEIGHT = 156;
const PORTRAIT_SIZE = 92;
/**
 * Negative, so that the selection frame reaches 8 beyond the card on all four sides.
 */
const FRAME_OFFSET = -8;
const LOCKED_TINT = '#4A5078';

interface BossCardProps {
  boss: BossStatus;
  isChosen: boolean;
  onTap: () => void;
}

/** Card of a boss: his portrait, the guild's damage to him, and the player's chest. */
export const BossCard = ({ boss, isChosen, onTap }: BossCardProps) => {
  const { row, state, lock } = boss;
  // An empty lock also counts as locked: the player can unlock this boss, but he isn't open yet. A
  // plain truth test would show the damage bar for him.
  const isLocked = lock !== undefined;
  // Relies on the wording of lockReasonOf: 'Unlock at Guild Lv 5' contains 'Lv' and gives the
  // label 'Guild Lv 5', while the other reasons and the empty one give 'Locked'.
  const isTooEarly = !!lock?.includes('Lv');
  return (
    <Column name={row.id} grow={1} style={{ height: BOSS_CARD_HEIGHT }} onTap={onTap}>
      <Scene makeDrawing={duskBackground(bossSkyQuality(row))} />
      <Row justify="center" style={{ height: 112 }}>
        <Image
          src={DownLoadManager.getRemoteUrl(row.url)}
          tint={isLocked ? LOCKED_TINT : '#FFFFFF'}
          style={{ width: PORTRAIT_SIZE, height: PORTRAIT_SIZE }}
        />
        {isLocked && <Icon icon="lock" size={44} style={{ position: 'absolute', top: 36 }} />}
        {hasFallen(state) && <Icon icon="done" size={40} style={{ position: 'absolute', left: 8, top: 8 }} />}
      </Row>
      {isLocked ? (
        <Label
          look="bar"
          color={textColor.ink.muted}
          align="center"
          text={isTooEarly ? `Guild Lv ${row.level}` : 'Locked'}
        />
      ) : (
        <Row style={{ height: 30, paddingLeft: 12, paddingRight: 8 }}>
          <SlimBar kind="rage" part={state.sumDamage / row.needDamage} style={{ flexGrow: 1 }} />
          <SmallChest boss={state} />
        </Row>
      )}
      {isChosen && (
        <Box
          skin="selection"
          style={{
            position: 'absolute',
            left: FRAME_OFFSET,
            right: FRAME_OFFSET,
            top: FRAME_OFFSET,
            bottom: FRAME_OFFSET,
          }}
        />
      )}
    </Column>
  );
};

import { DownLoadManager } from '../../../core/content/down-load-manager';
import { Image } from '../../../engine/pictures/image';
import { dusk } from '../../../ui/kit/art/dusk';
import { SlimBar } from '../../../ui/kit/bar';
import { Box, Column, Row } from '../../../ui/kit/box';
import { Icon } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { Scene } from '../../../ui/kit/scene';
import { textColor } from '../../../ui/kit/theme';
import { type Hunted, moodOf } from './hunted';
import { hasFallen } from './quarry';
import { SmallChest } from './small-chest';

/** How high it is. */
export const BOSS_CARD = 156;
const HEAD = 92;
const OUT = -8;
const DARK = '#4A5078';

interface BossCardProps {
  boss: Hunted;
  isChosen: boolean;
  onTap: () => void;
}

/** One of them: his head, how far the guild is with him, and the player's chest at the end of that. */
export const BossCard = ({ boss, isChosen, onTap }: BossCardProps) => {
  const { row, state, lock } = boss;
  const isLocked = lock !== undefined;
  const isTooEarly = !!lock?.includes('Lv');
  return (
    <Column name={row.id} grow={1} style={{ height: BOSS_CARD }} onTap={onTap}>
      <Scene makeDrawing={dusk(moodOf(row))} />
      <Row justify="center" style={{ height: 112 }}>
        <Image
          src={DownLoadManager.getRemoteUrl(row.url)}
          tint={isLocked ? DARK : '#FFFFFF'}
          style={{ width: HEAD, height: HEAD }}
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
        <Box skin="selection" style={{ position: 'absolute', left: OUT, right: OUT, top: OUT, bottom: OUT }} />
      )}
    </Column>
  );
};

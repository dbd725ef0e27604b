/*
 * Draws the header of a group of raids over a picture of its first raid. A locked group gets a
 * dark cover, a lock and a countdown, and a tap on it shows a message instead of calling `onTap`.
 * The state is read once, when the header is built, so the owner has to build it anew after
 * `onOpen`.
 */
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { TimeDisplay } from '../../core/time/time-display';
import { PlaceScene } from '../../dungeon/places/place-scene';
import type { FubenRow } from '../../dungeon/tables';
import { make } from '../../engine/make';
import type { Body } from '../../net/bodies';
import { Box, fillParent, Row } from '../../ui/kit/box';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { TimerComp } from '../../ui/widgets/timer-comp';
import { makeNameShade } from '../raids/list/place-strip';
import './icons';

const HEADER_HEIGHT = 84;

/** Countdown until a group of raids opens, if it is still locked. */
function makeTimer(openTime: number, onOpen: () => void): TimerComp | undefined {
  // Both times must be in the same unit. An opening time of 1000 at a server time of 940 leaves
  // 60, and once the time is reached there is no timer, only the lock.
  const left = openTime - SvrTimeUtils.svrCurTime;
  if (left <= 0) return undefined;
  const timer = make(TimerComp, { name: 'opensIn', look: 'nameTag', color: textColor.ink.gold });
  timer.init('{0}', '', TimeDisplay.DISPLAY_SPECIAL_1, onOpen);
  timer.startTimer(left);
  return timer;
}

interface GroupProps {
  /** First raid of the group. */
  card: FubenRow;
  /**
   * `intValue2` is 0 while the group is locked, and `strValue` then holds its opening time as
   * text.
   */
  status?: Body<'Int2StrMsg'>;
  onTap: () => void;
  onOpen: () => void;
}

/** Header of a group of raids for which teams can be registered. A locked group is dark. */
export const YongbingGroupItem = ({ card, status, onTap, onOpen }: GroupProps) => {
  // Groups without a name of their own go by the name of their first raid.
  const { id, name, mainType, mainTypeName = name } = card;
  // A missing status counts as open, the same rule as in `isGroupLocked`.
  const isShut = status?.intValue2 === 0;
  return (
    <Box
      name={`place${mainType}`}
      style={{ height: HEADER_HEIGHT }}
      onTap={isShut ? () => MsgManager.showText('Dungeon Locked') : onTap}
    >
      <PlaceScene makeShade={makeNameShade} dungeonId={id} />
      {isShut && <Box skin="shutPlace" style={fillParent} />}
      <Row justify="space-between" style={{ ...fillParent, paddingHorizontal: 20 }}>
        <Label look="title" color={textColor.ink.title} text={mainTypeName} />
        {isShut && (
          <Row gap={8}>
            <Icon icon="lock" size={36} />
            {makeTimer(Number(status.strValue), onOpen)}
          </Row>
        )}
      </Row>
    </Box>
  );
};

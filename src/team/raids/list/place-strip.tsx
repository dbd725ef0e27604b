import { SvrTimeUtils } from '../../../core/time/svr-time-utils';
import { TimeDisplay } from '../../../core/time/time-display';
import { PlaceScene } from '../../../dungeon/places/place-scene';
import type { FubenRow } from '../../../dungeon/tables';
import { make } from '../../../engine/make';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { type Drawing, rect } from '../../../ui/kit/art/drawing';
import { Box, Column, fillParent, Row } from '../../../ui/kit/box';
import { Icon } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { textColor } from '../../../ui/kit/theme';
import { TimerComp } from '../../../ui/widgets/timer-comp';
import { type TBOpenInfo, UNLOCKS_BY_CONTRIBUTION } from '../../event/tb-activity-manager';

const STRIP_HEIGHT = 158;
/** Fixed width of the text, so that the lock beside it doesn't move while the time runs. */
const TEXT_WIDTH = 200;
const { title, text, gold } = textColor.ink;

/** Shade behind the name, darkest at the left. */
export const makeNameShade = (height: number): Drawing =>
  Array.from({ length: 24 }, (_, i) => ({ d: rect(0, 0, 470 - i * 14, height), fill: '#161C38', alpha: 0.034 }));

/** Shows how long a group of raids stays locked, or a link to the conditions. */
function makeLock({ type, openEndTime }: TBOpenInfo, row: FubenRow) {
  const left = openEndTime - SvrTimeUtils.svrCurTime;
  if (left <= 0)
    return (
      <Row name="unlock" style={{ minHeight: 60 }} onTap={() => LayerManager.showDlgById(DialogName.TBUnlockDlg, row)}>
        <Label look="nameTag" color={gold} text="Click to View Unlock Conditions" />
      </Row>
    );
  const isShared = type === UNLOCKS_BY_CONTRIBUTION;
  const timer = make(TimerComp, {
    name: 'opensIn',
    look: 'nameTag',
    ground: 'map',
    align: 'right',
    style: { width: TEXT_WIDTH },
  });
  timer.init(
    `${isShared ? '<u>Click to participate</u>\n' : ''}Dungeon unlocks in\n<color=#2eef15>{0}</color>`,
    '00:00:00',
    TimeDisplay.DISPLAY_SPECIAL_1,
  );
  timer.startTimer(left);
  const join = isShared ? () => LayerManager.showDlgById(DialogName.TBOpenProgressDlg) : undefined;
  return (
    <Row name="opening" onTap={join}>
      {timer}
    </Row>
  );
}

interface PlaceProps {
  /** First raid of the group. */
  row: FubenRow;
  /** Set if an event locks the group or has opened it. */
  info?: TBOpenInfo;
  onTap: () => void;
}

/** Header of a group of raids in the list. */
export const PlaceStrip = ({ row, info, onTap }: PlaceProps) => {
  const { mainTypeName = row.name, equipLv, zhuEnterCount, isTuanBenSy } = row;
  const isShut = info?.openState === false;
  return (
    <Box name={`place${row.mainType}`} style={{ height: STRIP_HEIGHT }} onTap={onTap}>
      <PlaceScene makeShade={makeNameShade} dungeonId={row.id} />
      {isShut && <Box skin="shutPlace" style={fillParent} />}
      <Column gap={6} style={{ position: 'absolute', left: 22, top: 24 }}>
        <Label look="title" color={title} text={mainTypeName} />
        <Row gap={10}>
          {!!isTuanBenSy && <Icon icon="abyss" size={30} />}
          <Label look="nameTag" color={text} text={`Gear Lv ${equipLv}  ·  ${zhuEnterCount} Players`} />
        </Row>
      </Column>
      {isShut && (
        <Row gap={10} style={{ position: 'absolute', right: 18, bottom: 12 }}>
          <Icon icon="lock" size={40} />
          {makeLock(info, row)}
        </Row>
      )}
    </Box>
  );
};

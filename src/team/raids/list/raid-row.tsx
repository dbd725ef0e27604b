import { DownLoadManager } from '../../../core/content/down-load-manager';
import { makeBossHead } from '../../../dungeon/boss-head';
import { createRoom } from '../../../dungeon/hall/create-room';
import { type FubenRow, levelFor } from '../../../dungeon/tables';
import { make } from '../../../engine/make';
import { getAllItemCountById } from '../../../items/model/holdings';
import { getItemIcon } from '../../../items/model/item-rows';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { Column, Row } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { CostView } from '../../../ui/kit/cost';
import { SkinPicture } from '../../../ui/kit/icon';
import { IconButton } from '../../../ui/kit/icon-button';
import { Label } from '../../../ui/kit/label';
import { textColor } from '../../../ui/kit/theme';
import { whileFree } from '../../../ui/messages/while-free';
import { TeamFubenManager } from '../team-fuben-manager';
import { attemptsFor, isLocked, whileOpen, whyLocked } from './entry';

const HEAD = 76;
const WORD = { width: 104, paddingHorizontal: 8 };
const { muted, good, bad } = textColor.vellum;

/** What one more run costs, and the way to more of it. */
const Ticket = ({ row }: { row: FubenRow }) => {
  const [id = '', need = 0] = TeamFubenManager.getFuBenEnterCost(row) ?? [];
  const have = row.tickets.reduce((sum, [item]) => sum + getAllItemCountById(item, false), 0);
  const { TeamSyFuBenBuyDlg, TeamFuBenBuyDlg } = DialogName;
  const buy = () => LayerManager.showDlgById(row.isTuanBenSy ? TeamSyFuBenBuyDlg : TeamFuBenBuyDlg);
  return (
    <Row name="btnAttempts" gap={8} style={{ height: 60, marginVertical: -12 }} onTap={buy}>
      <CostView picture={DownLoadManager.getRemoteUrl(getItemIcon(id))} have={have} need={Number(need)} />
      <SkinPicture skin="plus" tint={muted} />
    </Row>
  );
};

const Attempts = ({ row }: { row: FubenRow }) => {
  const left = attemptsFor(row);
  return (
    <Row gap={8}>
      <Label look="caption" color={muted} text={`Lv ${levelFor(row)}`} />
      {left > 0 ? (
        [
          <Label look="caption" color={muted} text="Attempt:" />,
          <Label
            name="attempts"
            look="heavy"
            color={good}
            text={`${left}/${TeamFubenManager.getFuBenchallengeCount(row)}`}
          />,
        ]
      ) : (
        <Ticket row={row} />
      )}
    </Row>
  );
};

interface RaidProps {
  row: FubenRow;
  /** Its bosses are shown below it. */
  isOpen: boolean;
  onLook: () => void;
}

/** What can be done in a raid, or in red why not yet. */
export const RaidRow = ({ row, isOpen, onLook }: RaidProps) => {
  const isShut = isLocked(row);
  const head = makeBossHead(row.boss.at(-1) ?? '', HEAD, isShut);
  const enter = (action: () => void) => () => whileOpen(row, action);
  const buttons = [
    make(Button, {
      ...{ name: 'btnCreate', text: 'Create', size: 'small', style: WORD },
      onTap: enter(() => createRoom(row)),
    }),
    make(Button, {
      ...{ name: 'btnMatch', text: 'Match', look: 'primary', size: 'small', style: WORD },
      onTap: enter(() => whileFree(() => LayerManager.showDlgById(DialogName.FubenMatchDlg, row))),
    }),
  ];
  if (isShut)
    for (const button of buttons) {
      button.active = false;
      button.onRefuse = button.onTap as () => void;
    }
  return (
    <Row name={row.id} skin="row" gap={10} style={{ minHeight: 108, paddingHorizontal: 12, paddingBottom: 4 }}>
      {head}
      <Column grow={1} gap={6} style={{ minWidth: 0 }}>
        <Label look="heavy" text={row.name} fit />
        {isShut ? (
          <Label name="lock" look="caption" color={bad} text={whyLocked(row) || 'Dungeon Locked'} wrap />
        ) : (
          <Attempts row={row} />
        )}
      </Column>
      <IconButton name="btnLook" icon="view" {...(isOpen && { skin: 'sunk' })} onTap={onLook} />
      {buttons}
    </Row>
  );
};

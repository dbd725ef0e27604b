import { makeBossHead } from '../../../dungeon/boss-head';
import { createRoom } from '../../../dungeon/hall/create-room';
import { raidPictureUrl } from '../../../dungeon/places/place-scene';
import { ownRooms } from '../../../dungeon/rooms/room-kinds';
import { type FubenRow, minLevelFor } from '../../../dungeon/tables';
import { make } from '../../../engine/make';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { Box, Column, Row } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { Icon, SkinPicture } from '../../../ui/kit/icon';
import { IconButton } from '../../../ui/kit/icon-button';
import { Label } from '../../../ui/kit/label';
import { Poster } from '../../../ui/kit/poster';
import { textColor } from '../../../ui/kit/theme';
import { runUnlessAfk } from '../../../ui/messages/run-unless-afk';
import { Attempts } from '../rooms/attempts';
import { TeamFubenManager } from '../team-fuben-manager';
import { attemptsLeft, isLocked, runIfEnterable, whyLocked } from './entry';

const PORTRAIT_SIZE = 76;
const BUTTON_STYLE = { width: 104, paddingHorizontal: 8 };
const { muted, bad } = textColor.vellum;

/**
 * Shows how often the player may still enter. After that it shows the cost of another entry, and leads to the tickets.
 */
const AttemptsButton = ({ row }: { row: FubenRow }) => {
  const { TeamSyFuBenBuyDlg, TeamFuBenBuyDlg } = DialogName;
  const isOver = attemptsLeft(row) <= 0;
  const buy = () => LayerManager.showDlgById(row.isTuanBenSy ? TeamSyFuBenBuyDlg : TeamFuBenBuyDlg);
  // A cost that the player can't pay has its own background, which is higher.
  const height = isOver ? 48 : 30;
  const attempts = make(Attempts, { dataSource: row, style: { height } });
  attempts.node.ignoresTouch = true;
  return (
    <Row
      name="btnAttempts"
      gap={8}
      style={{ height: 60, marginVertical: (height - 60) / 2 }}
      onTap={isOver ? buy : undefined}
    >
      {attempts}
      {isOver && <SkinPicture skin="plus" tint={muted} />}
    </Row>
  );
};

/** Why the player can't enter yet, or when the raid opens for everybody. */
function lockText(row: FubenRow): string {
  const date = TeamFubenManager.isOverTime(row);
  return date ? `${date} to open` : whyLocked(row) || 'Dungeon Locked';
}

interface RaidProps {
  row: FubenRow;
  /** Whether the bosses of the raid are shown below the row. */
  isOpen: boolean;
  onLook: () => void;
}

/** Row for a raid, with buttons to create or find a team. For a locked raid it says in red why. */
export const RaidRow = ({ row, isOpen, onLook }: RaidProps) => {
  const isShut = isLocked(row);
  const head = makeBossHead(row.boss.at(-1) ?? '', PORTRAIT_SIZE, isShut);
  /** Disabled buttons tell the player what is missing. */
  const enter = (action: () => void) => {
    const run = () => {
      const rooms = ownRooms();
      // Opens the player's own room instead of a form that the server would refuse.
      if (rooms?.currentRoom) rooms.openOwnRoom();
      else runIfEnterable(row, action);
    };
    return { active: !isShut, onTap: run, onRefuse: run };
  };
  return (
    <Row
      name={row.id}
      skin="row"
      gap={10}
      style={{ minHeight: 108, paddingHorizontal: 12, paddingTop: 4, paddingBottom: 8 }}
    >
      <Box style={{ width: PORTRAIT_SIZE, height: PORTRAIT_SIZE }}>
        {head}
        <Poster over={[head]} src={raidPictureUrl(row.subBossTypeImg)} />
      </Box>
      <Column grow={1} gap={4} style={{ minWidth: 0 }}>
        <Label look="heavy" text={row.name} fit />
        {isShut ? (
          <Label name="lock" look="caption" color={bad} text={lockText(row)} wrap />
        ) : (
          [
            <Row gap={6}>
              {!!row.isTuanBenSy && <Icon icon="abyss" size={26} />}
              <Label look="small" color={muted} text={`Lv ${minLevelFor(row)}  ·  Gear Lv ${row.equipLv}`} />
            </Row>,
            <AttemptsButton row={row} />,
          ]
        )}
      </Column>
      <IconButton name="btnLook" icon="view" {...(isOpen && { skin: 'sunk' })} onTap={onLook} />
      <Button name="btnCreate" text="Create" size="small" style={BUTTON_STYLE} {...enter(() => createRoom(row))} />
      <Button
        name="btnMatch"
        text="Match"
        look="primary"
        size="small"
        style={BUTTON_STYLE}
        {...enter(() => runUnlessAfk(() => LayerManager.showDlgById(DialogName.FubenMatchDlg, row)))}
      />
    </Row>
  );
};

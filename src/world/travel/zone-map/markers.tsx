/*
 * Turns table rows into markers for gates and hunting grounds, creates the marker of the player
 * and finds the gate that belongs to a tapped cell. Rows are filtered by map id and placed by
 * cell, and `MapMarker` applies the scale of the current map at that moment, so markers have to be
 * created anew after a change of maps. `gateAt` must accept the same gates that `gateMarkers`
 * shows, or a tap could lead to a gate that isn't visible.
 */
import { monsterPortraitUrl } from '../../../core/content/monster-head';
import { GlobalData } from '../../../core/record/global-data';
import { make } from '../../../engine/make';
import { Chip } from '../../../ui/kit/chip';
import { Icon, SkinPicture } from '../../../ui/kit/icon';
import { Portrait } from '../../../ui/kit/portrait';
import { textColor } from '../../../ui/kit/theme';
import { ownPortrait } from '../../../ui/model/ui-player-head';
import type { Point } from '../../geometry/thing-utils';
import { MapManager } from '../../maps/map-manager';
import { type TransferRow, transferTable, zoneTable } from '../../maps/map-tables';
import { worldServices } from '../../services';
import { MapMarker } from './map-marker';
import { type HuntingGroundRow, huntingGroundTable, mapMonsterTable } from './map-tables';

const PORTRAIT_SIZE = 68;

interface PortraitProps {
  address: string;
  color: Portrait['color'];
}

/** Portrait on a map, smaller than elsewhere. */
const SmallPortrait = ({ address, color }: PortraitProps) => {
  // Scaling changes how the portrait is drawn but not the room it takes in the layout. The margin
  // of (68 - 96) / 2 = -14 on each side reduces that room from 96 to 68.
  const head = make(Portrait, { color, src: address, style: { margin: (PORTRAIT_SIZE - 96) / 2 } });
  head.node.scale.set(PORTRAIT_SIZE / 96);
  return head;
};

/** Markers of the gates on a map, with the names of the maps to which they lead. */
export const gateMarkers = (map: string): MapMarker[] =>
  transferTable
    .all()
    .filter(({ mapId, ignore }) => mapId === map && ignore !== 1)
    .map(({ currX: x, currY: y, targetId }) =>
      make(MapMarker, {
        name: 'chunsongNode',
        cell: { x, y },
        picture: <Icon icon="gate" size={48} />,
        size: 48,
        text: zoneTable.get(targetId)?.name ?? '',
        color: textColor.ink.link,
      }),
    );

/** Finds the gate whose marker covers a cell. */
export function gateAt(map: string, { x, y }: Point): (Point & { targetId: string }) | undefined {
  // The marker covers more than one cell, so neighbours count too, also diagonally. A gate at (3,
  // 4) is meant by cells from (2, 3) to (4, 5), which includes its name below the picture.
  const isMeant = ({ currX, currY }: TransferRow) => Math.max(Math.abs(currX - x), Math.abs(currY - y)) <= 1;
  // If two gates are equally possible, the first one in the table wins, even if the other is
  // nearer.
  const gate = transferTable.all().find((row) => row.mapId === map && row.ignore !== 1 && isMeant(row));
  return gate && { x: gate.currX, y: gate.currY, targetId: gate.targetId };
}

/** Markers of the recommended hunting grounds on a map. */
export const huntingMarkers = (map: string): MapMarker[] =>
  huntingGroundTable
    .all()
    .filter(({ zuobiao }) => zuobiao[0] === map)
    .map(createHuntingMarker);

function createHuntingMarker({ zuobiao, monsterID, isHard, isSHard }: Readonly<HuntingGroundRow>): MapMarker {
  // A monster without a row still gets a marker, with level 0, no name and no gear tag.
  const { lv = 0, name = '', monsteHead = '', dongtaiLevel = [] } = mapMonsterTable.get(monsterID) ?? {};
  // The cell is stored as text and has to be converted. Gear levels [9, 10, 11] are shown as 'Gear
  // Lv 9-11', from the first and the last entry, so they are expected in ascending order. Rings
  // and arrow are positioned absolutely, so they lie over the portrait without widening it.
  return make(MapMarker, {
    name: 'imgMonster',
    cell: { x: Number(zuobiao[1]), y: Number(zuobiao[2]) },
    picture: [
      <SmallPortrait address={monsterPortraitUrl(monsteHead)} color="Rose" />,
      isHard === 1 && <SkinPicture name="avatar_frame" skin="hardRing" style={{ position: 'absolute' }} />,
      isSHard === 1 && <SkinPicture name="avatar_frame_1" skin="hardestRing" style={{ position: 'absolute' }} />,
      worldServices.recommendedMonster() === monsterID && (
        <Icon name="ditu_guaji" icon="levelUp" size={36} style={{ position: 'absolute', right: -14, top: -10 }} />
      ),
    ],
    size: PORTRAIT_SIZE,
    text: `lv.${lv}  ${name}`,
    color: MapManager.getInstance().getMonsterNameColor({ lv }),
    tag: dongtaiLevel.length > 0 && <Chip name="nodeDrop" text={`Gear Lv ${dongtaiLevel[0]}-${dongtaiLevel.at(-1)}`} />,
  });
}

/**
 * The marker has no position yet. The caller has to set `place` and repeat that as the character
 * moves. Name and portrait are read once, when it is created.
 */
export function createPlayerMarker(): MapMarker {
  return make(MapMarker, {
    name: 'imgPlayer',
    picture: <SmallPortrait address={ownPortrait()} color="Teal" />,
    size: PORTRAIT_SIZE,
    text: GlobalData.playerData.name,
    color: textColor.ink.good,
  });
}

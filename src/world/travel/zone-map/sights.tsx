import { monsterHead } from '../../../core/content/monster-head';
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
import { preyTable, type SpotRow, spotTable } from './map-tables';

const HEAD = 68;

interface HeadProps {
  address: string;
  color: Portrait['color'];
}

/** A head as it stands on a map: smaller than elsewhere. */
const Head = ({ address, color }: HeadProps) => {
  const head = make(Portrait, { color, src: address, style: { margin: (HEAD - 96) / 2 } });
  head.node.scale.set(HEAD / 96);
  return head;
};

/** The ways out of a map, with the names of the maps to which they lead. */
export const gatesOf = (map: string): MapMarker[] =>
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

/** The gate that a finger on a cell means: its marker covers those round it, too. */
export function gateAt(map: string, { x, y }: Point): (Point & { targetId: string }) | undefined {
  const isMeant = ({ currX, currY }: TransferRow) => Math.max(Math.abs(currX - x), Math.abs(currY - y)) <= 1;
  const gate = transferTable.all().find((row) => row.mapId === map && row.ignore !== 1 && isMeant(row));
  return gate && { x: gate.currX, y: gate.currY, targetId: gate.targetId };
}

/** Where it is worth hunting. */
export const spotsOf = (map: string): MapMarker[] =>
  spotTable
    .all()
    .filter(({ zuobiao }) => zuobiao[0] === map)
    .map(makeSpot);

function makeSpot({ zuobiao, monsterID, isHard, isSHard }: Readonly<SpotRow>): MapMarker {
  const { lv = 0, name = '', monsteHead = '', dongtaiLevel = [] } = preyTable.get(monsterID) ?? {};
  return make(MapMarker, {
    name: 'imgMonster',
    cell: { x: Number(zuobiao[1]), y: Number(zuobiao[2]) },
    picture: [
      <Head address={monsterHead(monsteHead)} color="Rose" />,
      isHard === 1 && <SkinPicture name="avatar_frame" skin="hardRing" style={{ position: 'absolute' }} />,
      isSHard === 1 && <SkinPicture name="avatar_frame_1" skin="hardestRing" style={{ position: 'absolute' }} />,
      worldServices.recommendedMonster() === monsterID && (
        <Icon name="ditu_guaji" icon="levelUp" size={36} style={{ position: 'absolute', right: -14, top: -10 }} />
      ),
    ],
    size: HEAD,
    text: `lv.${lv}  ${name}`,
    color: MapManager.getInstance().getMonsterNameColor({ lv }),
    tag: dongtaiLevel.length > 0 && <Chip name="nodeDrop" text={`Gear Lv ${dongtaiLevel[0]}-${dongtaiLevel.at(-1)}`} />,
  });
}

/** The player himself. */
export function makeOwnMarker(): MapMarker {
  return make(MapMarker, {
    name: 'imgPlayer',
    picture: <Head address={ownPortrait()} color="Teal" />,
    size: HEAD,
    text: GlobalData.playerData.name,
    color: textColor.ink.good,
  });
}

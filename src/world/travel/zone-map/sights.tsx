import { DownLoadManager } from '../../../core/content/down-load-manager';
import { DownLoadUtils, IMG_URL_TYPE } from '../../../core/content/down-load-utils';
import { GlobalData } from '../../../core/record/global-data';
import { NET_ATT } from '../../../core/record/net-att';
import { make } from '../../../engine/make';
import { Row } from '../../../ui/kit/box';
import { Icon, SkinPicture } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { Portrait } from '../../../ui/kit/portrait';
import { textColor } from '../../../ui/kit/theme';
import { ThingUtils } from '../../geometry/thing-utils';
import { MapManager } from '../../maps/map-manager';
import { transferTable, zoneTable } from '../../maps/map-tables';
import { worldServices } from '../../services';
import { personTable } from '../../things/tables';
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
    .map(({ currX, currY, targetId }) =>
      make(MapMarker, {
        name: 'chunsongNode',
        place: ThingUtils.logicPos2PixesPos(currX, currY),
        picture: <Icon icon="gate" size={48} />,
        size: 48,
        text: zoneTable.get(targetId)?.name ?? '',
        color: textColor.ink.link,
      }),
    );

/** Who lives on a map, by the ids of their entities. */
export const peopleOf = (map: string) => personTable.all().filter(({ mapId }) => mapId === map);

export const makePerson = ({ initX, initY, name }: ReturnType<typeof peopleOf>[number]): MapMarker =>
  make(MapMarker, {
    name: 'npcNode',
    place: ThingUtils.logicPos2PixesPos(initX, initY),
    picture: <SkinPicture skin="folkDot" />,
    size: 26,
    text: name,
    color: textColor.ink.gold,
  });

/** Where it is worth hunting. */
export const spotsOf = (map: string): MapMarker[] =>
  spotTable
    .all()
    .filter(({ zuobiao }) => zuobiao[0] === map)
    .map(makeSpot);

function makeSpot({ zuobiao, monsterID, isHard, isSHard }: Readonly<SpotRow>): MapMarker {
  const { lv = 0, name = '', monsteHead = '', dongtaiLevel = [] } = preyTable.get(monsterID) ?? {};
  const picture = DownLoadUtils.getImgUrl(monsteHead, '.png', IMG_URL_TYPE.MONSTER_HEAD);
  return make(MapMarker, {
    name: 'imgMonster',
    place: ThingUtils.logicPos2PixesPos(Number(zuobiao[1]), Number(zuobiao[2])),
    picture: [
      <Head address={DownLoadManager.getRemoteUrl(picture)} color="Rose" />,
      isHard === 1 && <SkinPicture name="avatar_frame" skin="hardRing" style={{ position: 'absolute' }} />,
      isSHard === 1 && <SkinPicture name="avatar_frame_1" skin="hardestRing" style={{ position: 'absolute' }} />,
      worldServices.recommendedMonster() === monsterID && (
        <Icon name="ditu_guaji" icon="levelUp" size={36} style={{ position: 'absolute', right: -14, top: -10 }} />
      ),
    ],
    size: HEAD,
    text: `lv.${lv}  ${name}`,
    color: MapManager.getInstance().getMonsterNameColor({ lv }),
    tag: dongtaiLevel.length > 0 && (
      <Row name="nodeDrop" skin="chip" style={{ height: 32, paddingHorizontal: 10 }}>
        <Label look="chip" color="#5B4E34" text={`${dongtaiLevel[0]}-${dongtaiLevel.at(-1)}Gear Lv`} />
      </Row>
    ),
  });
}

/** The player himself. */
export function makeOwnMarker(): MapMarker {
  const { playerData } = GlobalData;
  const model = playerData.getNetString(NET_ATT.net_resData);
  return make(MapMarker, {
    name: 'imgPlayer',
    picture: <Head address={DownLoadManager.getRemoteUrl(`images/portrait/${model}.png`)} color="Teal" />,
    size: HEAD,
    text: playerData.name,
    color: textColor.ink.good,
  });
}

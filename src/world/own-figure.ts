/*
 * Places the figure of the character in play on the cell where he arrives, plays its idle
 * animation and lets the camera follow it. Later arrivals move the same figure.
 */
import { GlobalData } from '../core/record/global-data';
import { NET_ATT } from '../core/record/net-att';
import { UISpineComp } from '../ui/model/ui-spine-comp';
import { type Point, ThingUtils } from './geometry/thing-utils';
import { travellers } from './maps/map-change';
import { MainScene } from './scene/main-scene';

let figure: UISpineComp | undefined;

/** The character in play stands where it has arrived, and breathes. */
travellers.add('own figure', {
  arrive(cell: Point) {
    const { thingNode, camera } = MainScene.instance!;
    // A figure that is no longer valid is replaced in this scene's `thingNode`.
    if (!figure?.isValid) figure = UISpineComp.create(thingNode);
    figure.play(GlobalData.playerData.getNetString(NET_ATT.net_resData), 'idle');
    figure.node.position.copyFrom(ThingUtils.logicPos2PixesPos(cell.x, cell.y));
    camera.follow(figure.node);
  },
});

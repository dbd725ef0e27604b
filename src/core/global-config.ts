import { design, screen } from '../engine/screen';
import { MyLog } from './my-log';

interface Size {
  readonly width: number;
  readonly height: number;
}

/** A character of the account, as the login tells it. */
export interface AccountRole {
  readonly id: string;
  readonly lv: number;
}

export { ATK_BASE_DISTANCE, PLAYER_MOVE_BASE } from './constants/const';

/** What the whole client shares while it runs. */
export class GlobalConfig {
  /** Milliseconds between two looks for pictures and models that nobody uses, and how long one must stay unused. */
  static readonly res_check_release = 30_000;
  static readonly res_delay_destroy = 60_000;
  /** How near the world is while a boss shows itself. */
  static readonly zoomScene = 0.8;
  static readonly designInitSize: Size = design;

  static isInBackground = false;

  /** -1 on the first start, which loads the tables; 1 when a login follows at once. */
  static reconnectType = -1;
  static selectedRoleList: readonly AccountRole[] = [];
  static selectedRoleId = '';
  /** 1: the server takes new players only with an invitation. */
  static openServerRegisterMaxDay = 0;
  /** Part of the addresses of models, so that changed ones are fetched anew. */
  static remoteSpineVersion = 1;

  static IS_IN_GAME = false;
  static rockTouched = false;
  /** Where the map was last touched, in the scene. */
  static mouseScenePos = { x: 0, y: 0 };

  static debugStopDispatchItemChange = false;
  static debugStopDispatchAttChange = false;

  private static lastUid = 0;

  /** Another number at each reading. */
  static get uid(): number {
    return ++GlobalConfig.lastUid;
  }

  /** What is seen of the stage, in design pixels. */
  static get curViewSize(): Size {
    return { width: Math.round(screen.width), height: Math.round(screen.height) };
  }

  static get halfScreenWidth(): number {
    return Math.floor(GlobalConfig.curViewSize.width / 2);
  }

  static get halfScreenHeight(): number {
    return Math.floor(GlobalConfig.curViewSize.height / 2);
  }

  static get debugStopLog(): boolean {
    return MyLog.isStopped;
  }

  static set debugStopLog(isStopped: boolean) {
    MyLog.isStopped = isStopped;
  }

  /** Forgets the game in progress. What the next login needs stays. */
  static destroy(): void {
    GlobalConfig.IS_IN_GAME = false;
    GlobalConfig.rockTouched = false;
    GlobalConfig.mouseScenePos = { x: 0, y: 0 };
  }
}

import { designSize, screen } from '../engine/screen';
import { MyLog } from './my-log';

interface Size {
  readonly width: number;
  readonly height: number;
}

/** A character of the account, as listed at the login. */
export interface AccountRole {
  readonly id: string;
  readonly lv: number;
}

export { ATK_BASE_DISTANCE, PLAYER_MOVE_BASE } from './constants/const';

/** State of the client that all modules share. */
export class GlobalConfig {
  /**
   * Milliseconds between two searches for unused pictures and models, and for which these must be unused before they
   * are freed.
   */
  static readonly res_check_release = 30_000;
  static readonly res_delay_destroy = 60_000;
  /** Zoom of the world in raids, and while a boss appears. 1 is normal. */
  static readonly zoomScene = 0.8;
  static readonly designInitSize: Size = designSize;

  static isInBackground = false;

  /** -1: first start, which loads the tables. 1: the client logs in again without the login screens. */
  static reconnectType = -1;
  static selectedRoleList: readonly AccountRole[] = [];
  static selectedRoleId = '';
  /** 1: new players need an invitation code to create a character. */
  static openServerRegisterMaxDay = 0;
  /** Version number in the URLs of models, so that changed models are downloaded again. */
  static remoteSpineVersion = 1;

  static IS_IN_GAME = false;
  static rockTouched = false;
  /** Position in the scene where the map was last touched. */
  static mouseScenePos = { x: 0, y: 0 };

  static debugStopDispatchItemChange = false;
  static debugStopDispatchAttChange = false;

  private static lastUid = 0;

  /** Returns a new id at each call. */
  static get uid(): number {
    return ++GlobalConfig.lastUid;
  }

  /** Size of the visible part of the stage, in design pixels. */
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

  /** Resets the state of the running game. What the next login needs is kept. */
  static destroy(): void {
    GlobalConfig.IS_IN_GAME = false;
    GlobalConfig.rockTouched = false;
    GlobalConfig.mouseScenePos = { x: 0, y: 0 };
  }
}

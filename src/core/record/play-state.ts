import type { Command } from '../cmd-utils';
import { ArenaType } from '../constants/codes';
import { AUTO_STATE } from '../constants/const';
import type { TaskRecord, TaskRow } from './quests';

/** State of the character's current actions, such as his target. The code that controls him writes these fields. */
export class PlayState {
  targetId: string | null = null;
  attackTargetId: string | null = null;
  followTargetId: string | null = null;
  /** 1 while the character walks towards a target that is out of reach. */
  moveToNearAttack = 0;
  lastClickSkill: string | number = 0;
  /** Command that runs when an automatic walk ends. */
  targetCmd: Command | null = null;
  isAutoMoving = false;
  isAutoFighting = false;
  isFubenAutoFight = true;
  fubenFightStatus = true;
  isFubenAutoGo = false;
  isBattleStart = true;
  autoState: number = AUTO_STATE.default;
  /** Kind of the next arena fight. */
  arenaType: number = ArenaType.one_v_one;
  /** Server time in milliseconds when the character last gained a level. */
  roleLevelUpTime = 0;

  // Quests, kept up to date by `TaskManager`
  tasks = new Map<string, TaskRecord>();
  /** Row of each quest that the character can take. `undefined` if the table doesn't have the quest. */
  acceptabletasks = new Map<string, TaskRow | undefined>();
  finishTaskList = new Map<string, true>();

  // Skills
  skillInfo: Record<string, unknown> = {};
  autoSkillList: string[] = [];

  // AFK hunting
  tgTaskAddTime = 0;
  tgAddTimeRed = false;
  isShowTGAddTimeBtn = false;
  canTuoGuanTime = '';

  // Guild
  roleInfo: unknown[] = [];
  familyApply = 0;
  bangHui_shenHePoint = 0;
  zhaojiMsgModel: unknown = null;
  family_zhaoji_msglist: unknown[] = [];
  family_zhaoji = true;

  // Main screen and special offers
  gongnengPreRed = false;
  chuanshuoPifuStatus = new Map<string, unknown>();
  chuanjiabaoGiftStatus = new Map<string, unknown>();
  isBuyChuanJiaBao = false;
  limitTimeGiftData: unknown = null;
  playerDataPre: unknown = null;
  submitData = '';
  dianJinMin = 0;
  packExpand = 0;
  storeExpand = 0;
  zhanlingOver = 0;
  zhiyeZhanlingOver = false;
  zhiyeZhanlingEndTime = '';
  isShowLieRenBuJi = false;
  lieRenBuJiEndTime = '';

  get targetCmdId(): string | null {
    const command = this.targetCmd;
    if (!command) return null;
    return 'cmd' in command ? command.cmd : String(command[0]);
  }

  hasFollowTarget(): boolean {
    return Boolean(this.followTargetId);
  }
}

import type { Command } from '../cmd-utils';
import { ArenaType } from '../constants/codes';
import { AUTO_STATE } from '../constants/const';
import type { TaskRecord, TaskRow } from './quests';

/** What the character is doing. Whoever steers it writes these. */
export class PlayState {
  targetId: string | null = null;
  attackTargetId: string | null = null;
  followTargetId: string | null = null;
  /** 1 while the character walks to get a target into reach. */
  moveToNearAttack = 0;
  lastClickSkill: string | number = 0;
  /** What to do when an automatic walk ends. */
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
  /** Server time of the last level, in milliseconds. */
  roleLevelUpTime = 0;

  // Quests, kept by their model
  tasks = new Map<string, TaskRecord>();
  /** Nothing, when the table doesn't know the quest. */
  acceptabletasks = new Map<string, TaskRow | undefined>();
  finishTaskList = new Map<string, true>();

  // Skills
  skillInfo: Record<string, unknown> = {};
  autoSkillList: string[] = [];

  // Hosting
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

  // Main screen and offers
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

import { MyUtils } from '../../core/my-utils';
import { GlobalData } from '../../core/record/global-data';

/** Vocations that one page has room for. */
const MOST = 6;

const draw = (list: readonly number[]): number | undefined => list[MyUtils.randomNum(0, list.length - 1)];
const without = (list: readonly number[], closed: readonly number[] = []) => list.filter((id) => !closed.includes(id));

/** The character that a player is putting together. What he hasn't chosen yet is left to chance. */
export class RoleDraft {
  /** 0 or 1. */
  curBuLuo = 0;
  curRace = 1;
  curJob = 1;
  /** The vocation that he has touched himself: other peoples are shown in it too, where they know it. */
  private wanted?: number;

  /** What can be seen, whether it is open or not. */
  get races(): readonly number[] {
    return GlobalData.blAndLmArr[this.curBuLuo]!.filter((race) => GlobalData.racelist.includes(race));
  }

  get vocations(): readonly number[] {
    return GlobalData.vocationlist[this.curRace - 1]?.slice(0, MOST) ?? [];
  }

  isOpen(vocation: number): boolean {
    return !GlobalData.vocationUnopen[this.curRace - 1]?.includes(vocation);
  }

  chooseFaction(faction: number): void {
    this.curBuLuo = faction;
    this.chooseRace(draw(without(this.races, GlobalData.raceUnopen)) ?? this.curRace);
  }

  chooseRace(race: number): void {
    this.curRace = race;
    const { vocations, wanted } = this;
    const open = vocations.filter((vocation) => this.isOpen(vocation));
    this.curJob = open.find((vocation) => vocation === wanted) ?? draw(open) ?? vocations[0] ?? this.curJob;
  }

  chooseVocation(vocation: number): void {
    this.wanted = vocation;
    this.curJob = vocation;
  }
}

/** A store that examines the game finds some of it closed, until the program ends. */
export function closeForReview(): void {
  GlobalData.vocationUnopen = [[6], [5], [5, 6], [4], [], [], []];
  GlobalData.buluaoUnopen = [2];
}

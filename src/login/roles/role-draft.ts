import { MyUtils } from '../../core/my-utils';
import { GlobalData } from '../../core/record/global-data';

/** Maximum number of classes that the dialog can show. */
const MAX_CLASSES = 6;

const pickRandom = (list: readonly number[]): number | undefined => list[MyUtils.randomNum(0, list.length - 1)];
const withoutClosed = (list: readonly number[], closed: readonly number[] = []) =>
  list.filter((id) => !closed.includes(id));

/** Choices for a new character. Everything that the player hasn't chosen yet is random. */
export class RoleDraft {
  /** Index of the faction: 0 or 1. */
  curBuLuo = 0;
  curRace = 1;
  curJob = 1;
  /** Class that the player has chosen himself. Another race gets the same class, if that race has it. */
  private wantedClass?: number;

  /** Races of the faction, including those that aren't open yet. */
  get races(): readonly number[] {
    return GlobalData.blAndLmArr[this.curBuLuo]!.filter((race) => GlobalData.racelist.includes(race));
  }

  get vocations(): readonly number[] {
    return GlobalData.vocationlist[this.curRace - 1]?.slice(0, MAX_CLASSES) ?? [];
  }

  isClassOpen(vocation: number): boolean {
    return !GlobalData.vocationUnopen[this.curRace - 1]?.includes(vocation);
  }

  chooseFaction(faction: number): void {
    this.curBuLuo = faction;
    this.chooseRace(pickRandom(withoutClosed(this.races, GlobalData.raceUnopen)) ?? this.curRace);
  }

  chooseRace(race: number): void {
    this.curRace = race;
    const { vocations, wantedClass: wanted } = this;
    const open = vocations.filter((vocation) => this.isClassOpen(vocation));
    this.curJob = open.find((vocation) => vocation === wanted) ?? pickRandom(open) ?? vocations[0] ?? this.curJob;
  }

  chooseVocation(vocation: number): void {
    this.wantedClass = vocation;
    this.curJob = vocation;
  }
}

/** Closes some classes and a faction while an app store reviews the game, until the game is restarted. */
export function closeClassesForReview(): void {
  GlobalData.vocationUnopen = [[6], [5], [5, 6], [4], [], [], []];
  GlobalData.buluaoUnopen = [2];
}

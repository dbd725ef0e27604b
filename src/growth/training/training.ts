import { GlobalData } from '../../core/record/global-data';
import { getAllItemCountById } from '../../items/model/holdings';
import { sumOf } from './gains';
import { type ClassRow, classTable, type GradeRow, gradeTable, type TrainingRow } from './training-tables';

/** A step of the camp: behind him, the one to take now, or still to come. */
export type StepState = 'done' | 'next' | 'later';

/** What a step is, as requests and dialogs number it. */
export const GRADE = 0;
export const CLASS = 1;
export type Step = { type: typeof GRADE; data: GradeRow } | { type: typeof CLASS; data: ClassRow };

const gradeNow = (): number => GlobalData.playerData.xunlianGrade;
const classNow = (): number => GlobalData.playerData.xunlianClass;
const bonfire = (): number => GlobalData.playerData.bonfireData?.gouhuoLv ?? 0;

export const nameOf = ({ type, data }: Step): string => (type === GRADE ? `Grade ${data.lv}` : data.name);

/** What has to be reached before it; empty: nothing. */
export function stepBefore({ type, data }: Step): string {
  if (type === GRADE) return data.lv > 1 ? `Grade ${data.lv - 1}` : '';
  return classTable.get(data.rankLv - 1)?.name ?? '';
}

export function stateOf({ type, data }: Step): StepState {
  const ahead = type === GRADE ? data.lv - gradeNow() : data.rankLv - classNow();
  if (ahead === 1) return 'next';
  return ahead < 1 ? 'done' : 'later';
}

/** What he has to reach elsewhere first; empty: nothing. */
export function lackOf({ type, data }: Step): string {
  if (type === GRADE) return data.campfireLevel > bonfire() ? `Bonfire Lv ${data.campfireLevel}` : '';
  return data.trainingLevel > gradeNow() ? `Grade ${data.trainingLevel}` : '';
}

/** What is locked isn't paid with. */
const canPay = ({ cost: [id = '', count] }: TrainingRow): boolean => getAllItemCountById(id, false) >= Number(count);

/** Whether a tap is all that it takes. */
export const isAvailable = (step: Step): boolean => stateOf(step) === 'next' && !lackOf(step) && canPay(step.data);

/** The next class and the next grade, as far as there are any. */
function nextSteps(): Step[] {
  const [rank, grade] = [classTable.get(classNow() + 1), gradeTable.get(gradeNow() + 1)];
  return [
    ...(rank ? [{ type: CLASS, data: rank } as const] : []),
    ...(grade ? [{ type: GRADE, data: grade } as const] : []),
  ];
}

export const checkXunlianyingRed = (): boolean => nextSteps().some(isAvailable);

/** What the camp's button is for: a class as soon as he can have it, else the next grade. At the end there is nothing. */
export function nextStep(): Step | undefined {
  const steps = nextSteps();
  return steps.find((step) => step.type === GRADE || isAvailable(step)) ?? steps[0];
}

/** What all that he has reached gives, by attribute. */
export const sumNow = (): Map<string, number> =>
  sumOf([...gradeTable.all().slice(0, gradeNow()), ...classTable.all().slice(0, classNow())]);

/** Grades in their rows of five. */
export function rowsOfGrades(): GradeRow[][] {
  const grades = gradeTable.all();
  const numbers = new Set(grades.map(({ showLv }) => showLv));
  return [...numbers].map((number) => grades.filter(({ showLv }) => showLv === number));
}

/** Where he wants to go on: beside a class that he can have, or with the grade that he has. */
export function rowToShow(): number {
  const step = nextStep();
  if (step?.type === CLASS && isAvailable(step)) return step.data.sIndex - 1;
  const grades = gradeTable.all();
  return ((grades[gradeNow() - 1] ?? grades[0])?.showLv ?? 1) - 1;
}

/** The long part of the way along a row, from its second grade to its last one. */
export const WAY = 543;

/** Which of a row's grades he has left behind, and how far he is on that way. */
export function wayOf(grades: readonly GradeRow[]): { lines: boolean[]; height: number } {
  const lines = grades.map(({ lv }) => lv < gradeNow());
  const last = lines.lastIndexOf(true);
  const isOver = last === grades.length - 1;
  const height = last < 0 ? 0 : isOver ? WAY : ((grades[last]!.row - grades[0]!.row) / 3) * WAY;
  return { lines, height };
}

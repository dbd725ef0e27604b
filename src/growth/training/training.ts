import { GlobalData } from '../../core/record/global-data';
import { getAllItemCountById } from '../../items/model/owned-items';
import { sumOfSteps } from './gains';
import { type ClassRow, classTable, type GradeRow, gradeTable, type TrainingRow } from './training-tables';

/** State of a training step: activated already, the next one, or a later one. */
export type StepState = 'done' | 'next' | 'later';

/** Types of training steps, as requests and dialogs number them. */
export const GRADE_STEP = 0;
export const CLASS_STEP = 1;
export type TrainingStep = { type: typeof GRADE_STEP; data: GradeRow } | { type: typeof CLASS_STEP; data: ClassRow };

const currentGrade = (): number => GlobalData.playerData.xunlianGrade;
const currentClass = (): number => GlobalData.playerData.xunlianClass;
const bonfireLevel = (): number => GlobalData.playerData.bonfireData?.gouhuoLv ?? 0;

export const stepName = ({ type, data }: TrainingStep): string =>
  type === GRADE_STEP ? `Grade ${data.lv}` : data.name;

/** Name of the step that must be activated before; "" if there is none. */
export function previousStepName({ type, data }: TrainingStep): string {
  if (type === GRADE_STEP) return data.lv > 1 ? `Grade ${data.lv - 1}` : '';
  return classTable.get(data.rankLv - 1)?.name ?? '';
}

export function stepStateOf({ type, data }: TrainingStep): StepState {
  const ahead = type === GRADE_STEP ? data.lv - currentGrade() : data.rankLv - currentClass();
  if (ahead === 1) return 'next';
  return ahead < 1 ? 'done' : 'later';
}

/** Requirement outside the training camp that the player doesn't meet yet; "" if there is none. */
export function missingRequirement({ type, data }: TrainingStep): string {
  if (type === GRADE_STEP)
    return data.campfireLevel > bonfireLevel() ? `Bonfire Lv ${data.campfireLevel} (now ${bonfireLevel()})` : '';
  return data.trainingLevel > currentGrade() ? `Grade ${data.trainingLevel} (now ${currentGrade()})` : '';
}

/** Whether the player can pay for the step. Locked items don't count. */
const canPayStep = ({ cost: [id = '', count] }: TrainingRow): boolean =>
  getAllItemCountById(id, false) >= Number(count);

/** Whether the step can be activated now. */
export const canActivateStep = (step: TrainingStep): boolean =>
  stepStateOf(step) === 'next' && !missingRequirement(step) && canPayStep(step.data);

/** The next class and the next grade, as far as there are any. */
function availableSteps(): TrainingStep[] {
  const [rank, grade] = [classTable.get(currentClass() + 1), gradeTable.get(currentGrade() + 1)];
  return [
    ...(rank ? [{ type: CLASS_STEP, data: rank } as const] : []),
    ...(grade ? [{ type: GRADE_STEP, data: grade } as const] : []),
  ];
}

/** Whether a training step can be activated now. */
export const checkXunlianyingRed = (): boolean => availableSteps().some(canActivateStep);

/**
 * Step that the camp's button activates: a class as soon as it is available, else the next grade. `undefined` after the
 * last step.
 */
export function nextStep(): TrainingStep | undefined {
  const steps = availableSteps();
  return steps.find((step) => step.type === GRADE_STEP || canActivateStep(step)) ?? steps[0];
}

/** Attributes that all activated steps give together. */
export const currentTotals = (): Map<string, number> =>
  sumOfSteps([...gradeTable.all().slice(0, currentGrade()), ...classTable.all().slice(0, currentClass())]);

/** Grades in their rows of five. */
export function rowsOfGrades(): GradeRow[][] {
  const grades = gradeTable.all();
  const numbers = new Set(grades.map(({ showLv }) => showLv));
  return [...numbers].map((number) => grades.filter(({ showLv }) => showLv === number));
}

/** Index of the row to scroll to: the one beside an available class, or the one with the player's grade. */
export function rowIndexToShow(): number {
  const step = nextStep();
  if (step?.type === CLASS_STEP && canActivateStep(step)) return step.data.sIndex - 1;
  const grades = gradeTable.all();
  return ((grades[currentGrade() - 1] ?? grades[0])?.showLv ?? 1) - 1;
}

/** Length of the line along a row, from the second grade to the last one. */
export const ROW_LINE_LENGTH = 543;

/** Which grades of a row lie behind the player, and how far the line along the row is filled. */
export function rowProgress(grades: readonly GradeRow[]): { lines: boolean[]; height: number } {
  const lines = grades.map(({ lv }) => lv < currentGrade());
  const last = lines.lastIndexOf(true);
  const isOver = last === grades.length - 1;
  const height = last < 0 ? 0 : isOver ? ROW_LINE_LENGTH : ((grades[last]!.row - grades[0]!.row) / 3) * ROW_LINE_LENGTH;
  return { lines, height };
}

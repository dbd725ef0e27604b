/** By the questions of a room, which of them a feature has answered, and how. */
const answered = new WeakMap<object, Map<string, unknown>>();

/** What a room asks of higher ones, each with a harmless answer until a feature gives its own with `answer`. */
export const questions = <Questions extends object>(harmless: Questions): Readonly<Questions> => harmless;

/** A feature answers what a lower room asks in its `services.ts`. Each question has one who knows: a second one throws. */
export function answer<Questions extends object>(services: Readonly<Questions>, answers: Partial<Questions>): void {
  const known = answered.get(services) ?? new Map<string, unknown>();
  answered.set(services, known);
  for (const [question, given] of Object.entries(answers)) {
    if (known.has(question) && known.get(question) !== given) throw new Error(`answered twice: ${question}`);
    known.set(question, given);
  }
  Object.assign(services, answers);
}

/** Functions that features have provided already, by the services object that declares them. */
const providedServices = new WeakMap<object, Map<string, unknown>>();

/**
 * Declares functions that a module needs from modules above it, which it can't import. Each has a harmless default
 * until a feature provides the real one with `provideServices`.
 */
export const declareServices = <Services extends object>(harmless: Services): Readonly<Services> => harmless;

/**
 * Provides functions that a module below has declared in its `services.ts`. Throws an error if a function was provided
 * before.
 */
export function provideServices<Services extends object>(
  services: Readonly<Services>,
  answers: Partial<Services>,
): void {
  const known = providedServices.get(services) ?? new Map<string, unknown>();
  providedServices.set(services, known);
  for (const [question, given] of Object.entries(answers)) {
    if (known.has(question) && known.get(question) !== given) throw new Error(`answered twice: ${question}`);
    known.set(question, given);
  }
  Object.assign(services, answers);
}

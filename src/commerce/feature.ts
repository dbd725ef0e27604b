import.meta.glob('./**/register.ts', { eager: true });

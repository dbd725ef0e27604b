/*
 * Registers the two envelope pictures that a mail row switches between, and makes their names
 * known to the type checker.
 */
import { addSkins } from '../../ui/kit/skins';

const LINE_COLOR = '#33241A';

/**
 * Both pictures measure 76 by 76, so changing from one to the other doesn't move the rest of the
 * row.
 */
const mailSkins = addSkins({
  /** Envelopes of an unread mail, and of one that was read. */
  letter: {
    radius: 0,
    width: 76,
    height: 76,
    layers: [
      { kind: 'path', d: 'M7 16H69V64H7Z', fill: '#FFF3D8', line: LINE_COLOR, size: 3.5 },
      { kind: 'path', d: 'M8 63L30 40M68 63L46 40', line: '#D9BD8A', size: 2.5 },
      { kind: 'path', d: 'M7 16H69L38 46Z', fill: '#F6E2B8', line: LINE_COLOR, size: 3 },
      { kind: 'path', d: 'M38 31A10 10 0 1 0 38 51A10 10 0 1 0 38 31Z', fill: '#DB3B2E', line: '#7A1D24', size: 3 },
      { kind: 'path', d: 'M34 38Q36 35 40 36', line: '#FFB7A2', size: 3 },
    ],
  },
  letterOpen: {
    radius: 0,
    width: 76,
    height: 76,
    layers: [
      { kind: 'path', d: 'M7 32L38 6L69 32Z', fill: '#D9BD8A', line: LINE_COLOR, size: 3.5 },
      { kind: 'path', d: 'M16 17H60V50H16Z', fill: '#FFFFFF', line: LINE_COLOR, size: 3 },
      { kind: 'path', d: 'M24 26H52M24 34H46', line: '#CDB98C', size: 2.5 },
      { kind: 'path', d: 'M7 32L38 53L69 32V68H7Z', fill: '#F1E2C0', line: LINE_COLOR, size: 3.5 },
      { kind: 'path', d: 'M9 66L29 49M67 66L47 49', line: '#CDB98C', size: 2.5 },
    ],
  },
});

type MailSkins = typeof mailSkins;
/**
 * Merges the new names into `Skins`, so that they type-check wherever a skin is named. This
 * affects types only; the pictures exist at run time once `addSkins` has run, so the module must
 * be imported.
 */
declare module '../../ui/kit/skins' {
  interface Skins extends MailSkins {}
}

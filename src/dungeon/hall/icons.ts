import { addIcons } from '../../ui/kit/icon-names';

const rows = addIcons({
  stamina: ['hearts', 'leaf'],
  armour: ['templar-shield', 'steel'],
  entry: ['ticket', 'vellum'],
  realm: ['stairs', 'vellum'],
});

type Rows = typeof rows;
declare module '../../ui/kit/icon-names' {
  interface Icons extends Rows {}
}

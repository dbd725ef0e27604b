import { addIcons } from '../../../ui/kit/icon-names';

const icons = addIcons({ stein: ['beer-stein', 'gold'], tidying: ['broom', 'leather'] });

type OwnIcons = typeof icons;
declare module '../../../ui/kit/icon-names' {
  interface Icons extends OwnIcons {}
}

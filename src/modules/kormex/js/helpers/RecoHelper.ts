import { attempt } from '../shared/attempt';
import { defaultLogos, findImage } from './images';

const folders: Record<string, string> = { AIR: 'air/', WEB_FARE: 'air/', RAIL: 'rail/', CAR: 'car/', HOTEL: 'hotel/' };

/** Hours and minutes as "2h05m". */
const writeTime = (hours: number, minutes: number): string => `${hours}h${String(minutes).padStart(2, '0')}m`;

/** Logos of providers and durations of trips. */
export default Vanto.classDefinition({
  $classpath: 'modules.kormex.js.helpers.RecoHelper',
  $prototype: {
    /** Address of the logo; the provider's code loses the blanks around it. */
    getProviderLogo(provider: { code?: string }, type: string): string {
      const product = type.toUpperCase();
      if (provider.code) provider.code = provider.code.trim();
      if (product && provider.code) return findImage(`logos/${folders[product] ?? ''}${provider.code}.png`);
      return findImage(defaultLogos[product] ?? 'logos/nologo.png');
    },

    /** Takes hours and minutes ("1:35"), or the milliseconds of the beginning and the end. */
    getDuration(time: string | number | null, end?: number | null): string | undefined {
      return attempt('RecoHelper', 'getDuration', () => {
        const [, hours, minutes] = /^(\d+):(\d+)$/.exec(String(time)) ?? [];
        if (minutes) return writeTime(Number(hours), Number(minutes));
        if (typeof time !== 'number' || typeof end !== 'number') return '';
        const span = Math.floor((end - time) / 60_000);
        return writeTime(Math.floor(span / 60), span % 60);
      });
    },

    getLoader(kind: string): string {
      return findImage(`${kind}/loader.gif`);
    },
  },
});

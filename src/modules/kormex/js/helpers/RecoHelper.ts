import { attempt } from '../shared/attempt';
import { writeDuration } from '../shared/writeDuration';
import { defaultLogos, findImage } from './images';

const folders: Record<string, string> = { AIR: 'air/', WEB_FARE: 'air/', RAIL: 'rail/', CAR: 'car/', HOTEL: 'hotel/' };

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
        if (minutes) return writeDuration(Number(hours) * 60 + Number(minutes));
        if (typeof time !== 'number' || typeof end !== 'number') return '';
        return writeDuration(Math.floor((end - time) / 60_000));
      });
    },

    getLoader(kind: string): string {
      return findImage(`${kind}/loader.gif`);
    },
  },
});

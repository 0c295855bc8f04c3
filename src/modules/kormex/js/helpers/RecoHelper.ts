import { formatDuration } from '#kormex/js/dates/formatDuration';
import { attempt } from '../shared/attempt';
import { defaultLogos, getImageUrl } from './images';

const logoFolders: Record<string, string> = {
  AIR: 'air/',
  WEB_FARE: 'air/',
  RAIL: 'rail/',
  CAR: 'car/',
  HOTEL: 'hotel/',
};

/** Finds the logos of providers, and formats durations. */
export default Vanto.classDefinition({
  $classpath: 'modules.kormex.js.helpers.RecoHelper',
  $prototype: {
    /**
     * Returns the URL of a provider's logo, or of a default image if the provider's code or the type is missing. Also
     * trims the code in the given record.
     */
    getProviderLogo(provider: { code?: string }, type: string): string {
      const product = type.toUpperCase();
      if (provider.code) provider.code = provider.code.trim();
      if (product && provider.code) return getImageUrl(`logos/${logoFolders[product] ?? ''}${provider.code}.png`);
      return getImageUrl(defaultLogos[product] ?? 'logos/nologo.png');
    },

    /**
     * Formats a duration, which is given as hours and minutes ("1:35"), or as a start and an end time in milliseconds.
     */
    getDuration(time: string | number | null, end?: number | null): string | undefined {
      return attempt('RecoHelper', 'getDuration', () => {
        const [, hours, minutes] = /^(\d+):(\d+)$/.exec(String(time)) ?? [];
        if (minutes) return formatDuration(Number(hours) * 60 + Number(minutes));
        if (typeof time !== 'number' || typeof end !== 'number') return '';
        return formatDuration(Math.floor((end - time) / 60_000));
      });
    },

    getLoader(kind: string): string {
      return getImageUrl(`${kind}/loader.gif`);
    },
  },
});

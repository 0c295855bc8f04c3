/*
 * Gives templates the image URLs, duration text and text splitting that they share. Each instance
 * creates its own `RecoHelper` in the constructor and disposes of it in the destructor, so the
 * methods that use the helper can only be called between the two. The logo and duration lookups
 * run inside `attempt`, and their callers must be prepared for `undefined`.
 */
import { defaultLogos, getImageUrl } from '#kormex/js/helpers/images';
import { getSafeAddress } from '#kormex/js/shared/addresses';
import { attempt } from '#kormex/js/shared/attempt';

/**
 * The later key wins, so "AIR" uses this file whatever `defaultLogos` contains for it.
 */
const logos = { ...defaultLogos, AIR: 'icons/default_provider.png' };

export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.lib.CommonScript',
  $dependencies: ['modules.kormex.js.access.Access', 'modules.kormex.js.helpers.RecoHelper'],
  $fields: {} as { recoHelper: modules.kormex.js.helpers.RecoHelper },
  $constructor: function () {
    this.recoHelper = new modules.kormex.js.helpers.RecoHelper();
  },
  $destructor: function () {
    this.recoHelper.$dispose();
  },
  $prototype: {
    getSafeAddress,

    /**
     * Returns the URL of a provider's logo. If `provider` is missing or "DEFAULT", returns the URL of the default logo
     * for the type, such as "AIR".
     */
    getProviderLogoUrl(provider: { code?: string } | 'DEFAULT' | null | undefined, type: string): string | undefined {
      return attempt('CommonScript', 'getProviderLogoUrl', () => {
        if (provider && provider !== 'DEFAULT') return this.recoHelper.getProviderLogo(provider, type);
        // The cast only satisfies the compiler: `type` can be any string, and one without an entry
        // in `logos` gets "logos/nologo.png".
        return getImageUrl(logos[type as 'AIR'] ?? 'logos/nologo.png');
      });
    },

    getLoader(platform: string): string {
      return getImageUrl(`${platform}/loading.gif`);
    },

    getDuration(duration: string): string | undefined {
      return attempt('CommonScript', 'getDuration', () => this.recoHelper.getDuration(duration));
    },

    // Accepts `<br>`, `<br/>` and `<br />` in lower case, so "a<br>b<br />c" gives three parts.
    // Text without a tag comes back as a single part.
    splitAtLineBreakTags(text: string): string[] {
      return text.split(/<br ?\/?>/);
    },
  },
});

{Template {
  $classpath: "modules.kormex.templates.layouts.ReBookingMessage",
  $hasScript: true,
  $css: ["modules.kormex.pageEngine.templates.MainLayoutStyle"],
  $macrolibs: { common: "modules.kormex.templates.lib.Common" }
}}

{macro main()}
  {if moduleCtrl.getIsRebooking() && isDisplayed() && moduleCtrl.getSummaryData()}
    <div class="overlayDisplay" style="position: relative; z-index: 999">
      <div class="overlayBackground overlayText" style="width: 100%">
        <div style="padding: 0.5em">
          <span class="rebookLabel">${moduleRes.res.summary.label.backToTripSummary|escapeforhtml}</span>
          <button type="button" class="rebookButton" {call common.chooseTouchAction("onCancel", this)/}>Cancel</button>
        </div>
      </div>
    </div>
  {/if}
{/macro}

{/Template}

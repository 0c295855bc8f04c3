{Template {
  $classpath: "modules.kormex.templates.layouts.ReBookingMessage",
  $hasScript: true,
  $css: ["modules.kormex.pageEngine.templates.MainLayoutStyle"],
  $macrolibs: { common: "modules.kormex.templates.lib.Common" }
}}

{macro main()}
  {if moduleCtrl.getIsRebooking() && isDisplayed() && moduleCtrl.getSummaryData()}
    <div class="overlayDisplay">
      <div class="overlayBackground overlayText">
        <span class="rebookLabel" data-announce>${moduleRes.res.summary.label.backToTripSummary|escapeforhtml}</span>
        <button type="button" class="rebookButton" {call common.chooseTouchAction("onCancel", this)/}>Cancel</button>
      </div>
    </div>
  {/if}
{/macro}

{/Template}

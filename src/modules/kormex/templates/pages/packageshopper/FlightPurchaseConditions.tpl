/* The purchase conditions of a flight in a package, shown in a layer above the page. */
{Template {
  $classpath: "modules.kormex.templates.pages.packageshopper.FlightPurchaseConditions",
  $hasScript: true,
  $templates: [
    "modules.kormex.templates.cards.cards.MiniRulesCard",
    "modules.kormex.templates.cards.cards.PurchaseConditionCard"
  ],
  $macrolibs: { popUpFrame: "modules.kormex.templates.lib.PopUpFrame" }
}}

{var labels = moduleRes.res.packageShopper.label/}

{macro main()}
  <div id="flightPurchaseLayer" style="display: none">
    <div id="mask" class="popupMask"></div>
    <div class="modal modalLayout modalPS planConditions">
      {call popUpFrame.title(labels.flightPurchaseConditions)/}
      <div class="contentPop">
        {section {
          id: "conditions",
          type: "div",
          macro: "conditions",
          bindRefreshTo: [{ inside: data, to: "bPurchaseConditionsAvailable", recursive: false }]
        }/}
      </div>
      {call popUpFrame.closeBar("closeFlightPurchasePopUp", this)/}
    </div>
  </div>
{/macro}

{macro conditions()}
  {if moduleCtrl.getSiteParameters()?.SITE_ENABLE_MINI_RULES === true}
    {@html:Template { classpath: "modules.kormex.templates.cards.cards.MiniRulesCard" }/}
  {else/}
    {foreach card inArray getConditionCards()}
      {@html:Template { classpath: "modules.kormex.templates.cards.cards.PurchaseConditionCard", data: card }/}
    {/foreach}
  {/if}
{/macro}

{/Template}

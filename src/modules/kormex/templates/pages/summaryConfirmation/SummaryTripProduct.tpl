{Template {
  $classpath: "modules.kormex.templates.pages.summaryConfirmation.SummaryTripProduct",
  $extends: "modules.kormex.templates.pages.summaryConfirmation.SummaryPart",
  $hasScript: true,
  $templates: [
    "modules.kormex.templates.pages.summaryConfirmation.BaggageCard",
    "modules.kormex.templates.pages.summaryConfirmation.SummaryTripProductElement"
  ]
}}

{macro icon()}
  {if type == "RAIL"}{call svgResources.ico_rail("normal")/}
  {elseif type == "WEB_FARE" && !isMixedWebfare()/}{call svgResources.ico_air_webfare("normal")/}
  {else/}{call svgResources.ico_air("normal")/}
  {/if}
{/macro}

{macro controls()}
  {if canAddBags()}
    <div class="trashSvg" aria-label="${moduleRes.res.access.label.AddBags|escapeforhtml}" {call common.chooseTouchAction("onAdditionalBaggage", this)/}>{call svgResources.ico_additionalBaggage_new("small")/}</div>
  {/if}
{/macro}

{macro headerContent()}
  {foreach bound inArray data.itinerary}
    {@html:Template {
      classpath: "modules.kormex.templates.pages.summaryConfirmation.SummaryTripProductElement",
      data: createElementCardData(bound)
    }/}
  {/foreach}
  {if type != "RAIL" && data.plan.json?.DANGEROUS_GOODS_MESSAGE && !kormex.appCtrl.isDemoMode()}
    <div class="policyText" {call common.chooseTouchAction("__onDangerousGoodsClick", this)/}>${moduleRes.res.dangerousGoodsPolicy.label.policy|escapeforhtml}</div>
  {/if}
{/macro}

{macro main()}
  {call $SummaryPart.main()/}
  {var bags = getBagsData()/}
  {if bags}
    {@html:Template { classpath: "modules.kormex.templates.pages.summaryConfirmation.BaggageCard", data: bags }/}
  {/if}
{/macro}

{/Template}

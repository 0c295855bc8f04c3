{Template {
  $classpath: "modules.kormex.templates.pages.packageshopper.FlightDetails",
  $extends: "modules.kormex.templates.pages.packageshopper.OfferDetails",
  $hasScript: true,
  $templates: ["modules.kormex.templates.pages.packageshopper.FlightContent"]
}}

{macro details()}
  {foreach bound inArray offer.bounds}
    <div class="productContainer">
      <div class="productHeader">
        <div class="productTitle">${bound.from.city.name|escapeforhtml} > ${bound.to.city.name|escapeforhtml}</div>
        <div><bdi>${packageParts.psHelper.getLegDate(bound)|escapeforhtml}</bdi></div>
      </div>
      {foreach segment inArray bound.segments}
        {if segment_index > 0}{call layover(bound.segments[segment_index - 1])/}{/if}
        <div class="flight">
          {call packageParts.heading(segment.supplier.name, segment.rateType.name)/}
          {@html:Template {
            classpath: "modules.kormex.templates.pages.packageshopper.FlightContent",
            data: createFlightData(segment)
          }/}
        </div>
      {/foreach}
    </div>
  {/foreach}
{/macro}

{macro layover(flight)}
  <div class="layoverLine">
    {call svgResources.ico_layover("small")/}
    <bdi>${labels.layover|escapeforhtml}&nbsp;${labels.at|escapeforhtml}&nbsp;${flight.to.location.name|escapeforhtml}&nbsp;${labels.openParenthesis|escapeforhtml}${flight.to.location.code|escapeforhtml}${labels.closeParenthesis|escapeforhtml}</bdi>
  </div>
{/macro}

{/Template}

{Template {
  $classpath: "modules.kormex.templates.pages.packageshopper.FlightDetails",
  $extends: "modules.kormex.templates.pages.packageshopper.OfferDetails",
  $hasScript: true,
  $templates: ["modules.kormex.templates.pages.packageshopper.FlightContent"]
}}

{macro details()}
  {foreach bound inArray offer.bounds}
    <div class="productContainer">{call flights(bound)/}</div>
  {/foreach}
{/macro}

/* An error ends only the macro in which it occurs, so each bound, flight and layover has its own macro. Records that may
   be missing are read before the first tag, so that an error doesn't leave an element unclosed. */
{macro flights(bound)}
  {var route = bound.from.city.name + " > " + bound.to.city.name/}
  <div class="productHeader">
    <div class="productTitle">${route|escapeforhtml}</div>
    <div><bdi>${packageParts.psHelper.getLegDate(bound)|escapeforhtml}</bdi></div>
  </div>
  {foreach segment inArray bound.segments}
    {if segment_index > 0}{call layover(bound.segments[segment_index - 1])/}{/if}
    <div class="flight">{call flight(segment)/}</div>
  {/foreach}
{/macro}

{macro flight(segment)}
  {call packageParts.heading(segment.supplier.name, segment.rateType.name)/}
  {@html:Template {
    classpath: "modules.kormex.templates.pages.packageshopper.FlightContent",
    data: createFlightData(segment)
  }/}
{/macro}

{macro layover(flight)}
  {var name = flight.to.location.name/}
  {var code = flight.to.location.code/}
  <div class="layoverLine">
    {call svgResources.ico_layover("small")/}
    <bdi>${labels.layover|escapeforhtml}&nbsp;${labels.at|escapeforhtml}&nbsp;${name|escapeforhtml}&nbsp;${labels.openParenthesis|escapeforhtml}${code|escapeforhtml}${labels.closeParenthesis|escapeforhtml}</bdi>
  </div>
{/macro}

{/Template}

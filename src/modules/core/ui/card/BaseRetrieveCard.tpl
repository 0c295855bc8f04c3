{Template {
  $classpath: "modules.core.ui.card.BaseRetrieveCard",
  $hasScript: true,
  $css: ["modules.core.ui.card.BaseRetrieveCardStyle"],
  $macrolibs: {
    common: "modules.kormex.templates.lib.Common",
    svgResources: "modules.kormex.templates.lib.FrameIcons"
  }
}}

/* Templates that extend this one override the empty macros at the end of this file. If they show dates, they must list
   the template of the dates under $templates. Otherwise the dates appear later than the rest of the card. */
{macro main()}
  <div class="card">
    {call headerContent()/}
    {call flightStatInfo()/}
    {call tripNameContent()/}
    {call content()/}
    {call extraContent()/}
  </div>
{/macro}

{macro headerContent()}
  <div class="headerContent">
    {if data.iconShow}<div class="fLeft">{call headerIconDisplay()/}</div>{/if}
    <div class="fLeft formatLocation" style="width: ${getTitleWidth()|escapeforhtml}">
      <div class="fLeft">{call onlineSection()/}</div>
      {call titleMacro()/}
    </div>
    {if data.cardDate}
      <div class="fRight" style="display: inline-block">
        {@html:Template {
          classpath: "modules.core.ui.common.CardDate",
          data: { align: "right", dateToDisplay: data.dateToDisplay, sizeToDisplay: "small" }
        }/}
      </div>
    {/if}
    {if data.checkInCheckOutDate}
      <div class="fRight stayDates">
        {@html:Template {
          classpath: "modules.core.ui.common.CheckInCheckOutDate",
          data: {
            sizeToDisplay: "small",
            arrivalDate: data.arrivalDate,
            departureDate: data.departureDate,
            time: data.time
          }
        }/}
      </div>
    {/if}
    {call customRightContent()/}
    <div class="clearBoth"></div>
  </div>
{/macro}

{macro headerIconDisplay()}
  {if data.type == "CAR"}
    {call svgResources.ico_car("small")/}
  {elseif data.type == "RAIL"/}
    {call svgResources.ico_rail("small")/}
  {elseif data.type == "HOTEL"/}
    {call svgResources.ico_hotel("small")/}
  {elseif data.type == "WEB_FARE"/}
    {call svgResources.ico_air_webfare("small")/}
  {else/}
    {call svgResources.ico_air("small")/}
  {/if}
{/macro}

{macro titleMacro()}
  {if _titleHasSourceDestination(data.title)}
    {foreach piece inArray formatKnownPlaces(data.title)}
      <div class="title formatTitle">${piece|escapeforhtml}</div>
    {/foreach}
  {else/}
    <div class="fLeft title">
      {if data.isPnrTitle}<span class="pnrRecLocType">${data.title|escapeforhtml}</span>{else/}${data.title|escapeforhtml}{/if}
    </div>
  {/if}
{/macro}

{macro content()}<div class="cardContent">{call cardContent()/}</div>{/macro}

{macro onlineSection()}{/macro}
{macro customRightContent()}{/macro}
{macro flightStatInfo()}{/macro}
{macro tripNameContent()}{/macro}
{macro cardContent()}{/macro}
{macro extraContent()}{/macro}

{/Template}

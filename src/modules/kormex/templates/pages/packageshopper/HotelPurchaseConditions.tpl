/* The purchase conditions of a package's hotel, shown in a layer over the page. */
{Template {
  $classpath: "modules.kormex.templates.pages.packageshopper.HotelPurchaseConditions",
  $hasScript: true,
  $macrolibs: { popUpFrame: "modules.kormex.templates.lib.PopUpFrame" }
}}

{var labels = moduleRes.res.packageShopper.label/}

{macro main()}
  <div id="hotelPurchaseLayer" style="display: none">
    <div id="mask" class="popupMask"></div>
    <div class="modal modalLayout modalPS">
      {call popUpFrame.title(labels.hotelPurchaseConditions)/}
      <div class="scroll contentPop">
        {section {
          id: "conditions",
          type: "div",
          macro: "conditions",
          bindRefreshTo: [{ inside: offer, to: "hotelConditionsOnGoing", recursive: false }]
        }/}
      </div>
      {call popUpFrame.closeBar("closeHotelPurchasePopUp", this)/}
    </div>
  </div>
{/macro}

{macro conditions()}
  <div class="descriptionCarHotel">
    {var conditions = getConditionSections()/}
    {if conditions.some(hasText)}
      {call sections(conditions, 1)/}
    {else/}
      ${moduleRes.res.settings.label.noInfAvailable|escapeforhtml}
    {/if}
  </div>
{/macro}

{macro sections(list, level)}
  {if list}
    <div class="purchaseList">
      {foreach part inArray list}
        {if part.name}<div class="purchaseSectionName level${level|escapeforhtml}">${part.name|escapeforhtml}</div>{/if}
        <div class="purchaseSectionDescription level${level|escapeforhtml}{if !part.name} noSectionName{/if}">
          ${part.description|default:""|escapeforhtml}
          {call sections(part.elements, level + 1)/}
        </div>
      {/foreach}
    </div>
  {/if}
{/macro}

{/Template}

// Shows one game and opens a list from which another can be chosen.
#pragma once

#include "runtime/Use.h"
#include "runtime/scene/Component.h"

enum class SolitaireType : int;

// One line of the list.
class GameButtonInDropDownUiConnector : public Component {
  public:
    void Initialize(std::function<void(SolitaireType)> functionToCallOnClick,
                    const std::string& dataToDisplay, SolitaireType solitaireTypeInput);
    void SetTextColor(bool shouldhighlight);

    Ref<Button> button;
    Ref<Text> category;
    SolitaireType solitaireType{};
};

class GamesDropdownListUIConnector : public Component {
  public:
    // Builds the chooser for a dark background, as a line of a column or row. The list opens below it, at
    // most LISTHEIGHT high.
    static GamesDropdownListUIConnector& Build(Object& parent, float listHeight);

    void Initialize(SolitaireType currentSolitaireType, const std::vector<SolitaireType>& allSolitaireTypes,
                    std::function<void(SolitaireType)> callBackAction);
    void HeaderClicked();
    void CloseDropdownList();
    bool IsListOpen() const;
    void SetSelfActive(bool isActive);
    void DropdownButtonClicked(SolitaireType solitaireType);

    Ref<Object> dropdownButtonTemplate;
    Ref<Object> scrolableAreaTransform;
    Ref<Text> chosenValueHeader;
    Ref<Object> dropdownListRT, dropdownListViewPortRT;
    Ref<Object> dropDownArrowTransform;

  private:
    // Sets the header's font and alignment to suit the language.
    void ClearHeader();
    void CreateLines(const std::vector<SolitaireType>& allSolitaireTypes);
    void LiftListOverWindow();
    void ScrollToCurrent();

    Ref<Image> _chosenPicture;
    std::vector<Ref<GameButtonInDropDownUiConnector>> _buttonsInDropdown;
    bool _dropdownListButtonsCreated = false;
    SolitaireType _currentSolitaireType{};
    float _lineHeight = 0;
    std::function<void(SolitaireType)> _callBackAction;
};
